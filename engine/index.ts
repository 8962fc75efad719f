import type { ActionOperations } from "./action";
import type { AdsOperations } from "./ads";
import type { ButtonOperations } from "./buttons";
import type { CompositionLayerOperations } from "./compositionLayer";
import type { CompositionPlayerOperations } from "./compositionPlayer";
import type { ConfigurationOperations } from "./configuration";
import type { DialogOperations } from "./dialog";
import type { DirectorOperations } from "./director";
import type { DownloadOperations } from "./download";
import type { EnvironmentOperations } from "./environment";
import type { EngineEvents } from "./events";
import type { FileOperations } from "./file";
import type { GlobalObjects } from "./globalObjects";
import type { LabelOperations } from "./labels";
import type { LayoutOperations } from "./layout";
import type { LoaderOperations } from "./loader";
import type { LogOperations } from "./log";
import type { MovementOperations } from "./movement";
import type { NodeOperations } from "./node";
import type { OperationOperations } from "./operation";
import type { ParseLayerOperations } from "./parseLayer";
import type { ParticleOperations } from "./particles";
import type { PopupOperations, TurningPopupOperations } from "./popup";
import type { PromoSequenceOperations } from "./promoSequence";
import type { ReportingOperations } from "./reporting";
import type { RequestOperations } from "./request";
import type { ResourceStoreOperations } from "./resourceStore";
import type { ScalingOperations } from "./scaling";
import type { SceneManagerOperations } from "./sceneManager";
import type { SignInOperations } from "./signIn";
import type { SoundOperations } from "./sound";
import type { SpecialSpriteOperations } from "./specialSprites";
import type { SpriteOperations } from "./sprite";
import type { TypeTestOperations } from "./typeTests";
import type { UserOperations } from "./user";
import type { UtilityOperations } from "./utilities";

export type * from "./values";

/** Everything that the host engine offers, joined from its families. */
export interface Engine
  extends ActionOperations,
    AdsOperations,
    ButtonOperations,
    ConfigurationOperations,
    CompositionLayerOperations,
    CompositionPlayerOperations,
    DialogOperations,
    DirectorOperations,
    DownloadOperations,
    EngineEvents,
    EnvironmentOperations,
    FileOperations,
    LabelOperations,
    LoaderOperations,
    LayoutOperations,
    LogOperations,
    MovementOperations,
    NodeOperations,
    OperationOperations,
    ParseLayerOperations,
    ParticleOperations,
    PopupOperations,
    PromoSequenceOperations,
    ReportingOperations,
    RequestOperations,
    ResourceStoreOperations,
    ScalingOperations,
    SceneManagerOperations,
    SignInOperations,
    SoundOperations,
    SpecialSpriteOperations,
    SpriteOperations,
    TurningPopupOperations,
    TypeTestOperations,
    UserOperations,
    UtilityOperations {
  global_objects: GlobalObjects;
}

/** The host engine: its operations are looked up when they are called, so it may be installed at any time. */
export const engine = globalThis as unknown as Engine;
