import type { ActionOperations } from "./action";
import type { AdsOperations } from "./ads";
import type { BackgroundSoundOperations } from "./backgroundSound";
import type { BoosterTooltipOperations } from "./boosterTooltips";
import type { ButtonOperations } from "./buttons";
import type { CollectibleOperations } from "./collectible";
import type { CollectibleFeatureOperations } from "./collectibleFeature";
import type { CollectiblePopupOperations } from "./collectiblePopup";
import type { CurrencyOperations, PurchaseOperations } from "./commerce";
import type { CompositionItemOperations } from "./compositionItem";
import type { CompositionLayerOperations } from "./compositionLayer";
import type { CompositionPlayerOperations } from "./compositionPlayer";
import type { ConfigurationOperations } from "./configuration";
import type { ControlPanelOperations, ControlPanelWidgetOperations } from "./controlPanel";
import type { DeepLinkOperations } from "./deepLink";
import type { DialogOperations } from "./dialog";
import type { DirectorOperations } from "./director";
import type { DownloadOperations } from "./download";
import type { EnvironmentOperations } from "./environment";
import type { EngineEvents } from "./events";
import type { FeatureOperations } from "./feature";
import type { FeatureMessageOperations } from "./featureMessages";
import type { FeatureServiceOperations } from "./featureServices";
import type { FeatureUtilsOperations } from "./featureUtils";
import type { FeatureWidgetOperations } from "./featureWidget";
import type { FileOperations } from "./file";
import type { FlightOperations } from "./flight";
import type { GameOperations } from "./game";
import type { GamePopupOperations } from "./gamePopups";
import type { GameSceneOperations } from "./gameScene";
import type { GlobalObjects } from "./globalObjects";
import type { GloomdexOperations } from "./gloomdex";
import type { HintOperations } from "./hints";
import type { HostWidgetOperations } from "./hostWidgets";
import type { InAppOperations } from "./inApp";
import type { InterfaceHostOperations } from "./interfaceHost";
import type { LabelOperations } from "./labels";
import type { LayoutOperations } from "./layout";
import type { LayoutBoxOperations } from "./layoutBox";
import type { ListOperations } from "./lists";
import type { LoaderOperations } from "./loader";
import type { LoadingSpinnerOperations } from "./loadingSpinner";
import type { LobbyOperations } from "./lobby";
import type { LogOperations } from "./log";
import type { LogicActionOperations } from "./logicAction";
import type { LoyaltyOperations } from "./loyalty";
import type { MarketingToolsOperations } from "./marketingTools";
import type { MetaItemOperations } from "./metaItem";
import type { MicroWidgetOperations } from "./microWidget";
import type { MiniGameIconOperations } from "./miniGameIcon";
import type { MiniSettingsOperations } from "./miniSettings";
import type { MovementOperations } from "./movement";
import type { MovingCoinOperations } from "./movingCoin";
import type { MustHitDropdownOperations } from "./mustHitDropdown";
import type { NodeOperations } from "./node";
import type { OperationQueueOperations } from "./operationQueue";
import type { ParseLayerOperations } from "./parseLayer";
import type { ParticleOperations } from "./particles";
import type { PayLineOperations } from "./payLines";
import type { PaytableOperations } from "./paytable";
import type { PhantomCounterOperations } from "./phantomCounter";
import type { PlayerMessageOperations } from "./playerMessage";
import type { PopupOperations, TurningPopupOperations } from "./popup";
import type { ProgressBarOperations } from "./progressBar";
import type { PromotionObjectOperations } from "./promotionObjects";
import type { PromotionOperations } from "./promotions";
import type { ReconnectorOperations } from "./reconnector";
import type { ReelOperations } from "./reels";
import type { ReportingOperations } from "./reporting";
import type { RequestOperations } from "./request";
import type { ResourceStoreOperations } from "./resourceStore";
import type { RespinFeatureOperations } from "./respinFeature";
import type { RotatingCounterOperations } from "./rotatingCounter";
import type { ScalingOperations } from "./scaling";
import type { SceneManagerOperations } from "./sceneManager";
import type { ScrollingOperations } from "./scrolling";
import type { SignInOperations } from "./signIn";
import type { SimpleWheelOperations } from "./simpleWheel";
import type { SlotBoostersOperations } from "./slotBoosters";
import type { SoundOperations } from "./sound";
import type { SpecialLayerOperations } from "./specialLayers";
import type { SpecialSpriteOperations } from "./specialSprites";
import type { SpinOperations } from "./spin";
import type { SpriteOperations } from "./sprite";
import type { StorefrontOperations } from "./storefront";
import type { SubscriptionOperations } from "./subscription";
import type { SymbolOperations } from "./symbols";
import type { TextFieldOperations } from "./textField";
import type { TopPanelOperations } from "./topPanel";
import type { TutorialOperations } from "./tutorial";
import type { TypeTestOperations } from "./typeTests";
import type { UiCommandOperations } from "./uiCommand";
import type { UserOperations } from "./user";
import type { UtilityOperations } from "./utilities";
import type { VipChatOperations } from "./vipChat";
import type { WebViewOperations } from "./webView";

export type * from "./values";

/** Everything that the host engine offers, joined from its families, in the order in which an engine needs them. */
export interface Engine
  // To start the client
  extends LogOperations,
    NodeOperations,
    EngineEvents,
    ActionOperations,
    EnvironmentOperations,
    ConfigurationOperations,
    SceneManagerOperations,
    UserOperations,
    FileOperations,
    UtilityOperations,
    // To play a slot machine
    GameOperations,
    GameSceneOperations,
    ReelOperations,
    SymbolOperations,
    SpinOperations,
    ControlPanelOperations,
    ControlPanelWidgetOperations,
    PaytableOperations,
    PayLineOperations,
    BackgroundSoundOperations,
    // To show art
    SpriteOperations,
    LayoutOperations,
    CompositionPlayerOperations,
    CompositionLayerOperations,
    CompositionItemOperations,
    LayoutBoxOperations,
    ButtonOperations,
    LabelOperations,
    MovementOperations,
    LogicActionOperations,
    TypeTestOperations,
    ScalingOperations,
    SoundOperations,
    // For popups, the lobby and features
    PopupOperations,
    TurningPopupOperations,
    GamePopupOperations,
    DialogOperations,
    LoadingSpinnerOperations,
    TopPanelOperations,
    MiniSettingsOperations,
    LobbyOperations,
    FeatureOperations,
    FeatureServiceOperations,
    FeatureMessageOperations,
    InterfaceHostOperations,
    UiCommandOperations,
    DeepLinkOperations,
    // To ask the servers
    RequestOperations,
    DownloadOperations,
    ResourceStoreOperations,
    ReportingOperations,
    // To sell
    CurrencyOperations,
    PurchaseOperations,
    StorefrontOperations,
    FlightOperations,
    MarketingToolsOperations,
    PromotionOperations,
    InAppOperations,
    // For what only some machines, features and screens use
    AdsOperations,
    BoosterTooltipOperations,
    CollectibleFeatureOperations,
    CollectibleOperations,
    CollectiblePopupOperations,
    DirectorOperations,
    FeatureUtilsOperations,
    FeatureWidgetOperations,
    GloomdexOperations,
    HintOperations,
    HostWidgetOperations,
    ListOperations,
    LoaderOperations,
    LoyaltyOperations,
    MetaItemOperations,
    MicroWidgetOperations,
    MiniGameIconOperations,
    MovingCoinOperations,
    MustHitDropdownOperations,
    OperationQueueOperations,
    ParseLayerOperations,
    ParticleOperations,
    PhantomCounterOperations,
    PlayerMessageOperations,
    ProgressBarOperations,
    PromotionObjectOperations,
    ReconnectorOperations,
    RespinFeatureOperations,
    RotatingCounterOperations,
    ScrollingOperations,
    SignInOperations,
    SimpleWheelOperations,
    SlotBoostersOperations,
    SpecialLayerOperations,
    SpecialSpriteOperations,
    SubscriptionOperations,
    TextFieldOperations,
    TutorialOperations,
    VipChatOperations,
    WebViewOperations {
  global_objects: GlobalObjects;
}

/** The host engine: its operations are looked up when they are called, so it may be installed at any time. */
export const engine = globalThis as unknown as Engine;
