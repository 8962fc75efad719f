import { CommonEventErrors } from "#Common/Requests/CommonEventErrors";
import { SendErrorYWTExtended } from "#Common/Requests/ReportEvents";
import { AnimationQueueItem } from "#Common/UserInterface/AnimationQueueItem";
import type { AnimationQueueShootingParams } from "#Common/UserInterface/AnimationQueueShootingParams";
import { CShootingCallback } from "#Common/UserInterface/CShootingCallback";
import { DefaultAnimationQueueItem } from "#Common/UserInterface/DefaultAnimationQueueItem";
import type { DefaultAnimationQueueItemParams } from "#Common/UserInterface/DefaultAnimationQueueItemParams";
import { QueueItem } from "#Common/UserInterface/QueueItem";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf, handleOrNull } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine, type Handle } from "#engine";

/** A feature, with the fields that `TrackBadFeatureRequest` reports. */
interface RequestingFeature extends CNode {
  m_featureId?: number;
  __version_qa?: unknown;
}

/** Identifies a widget that the host has placed, by the host's own id. */
export class UIPlacementID {
  constructor(readonly idd: unknown) {}
}

/**
 * The host of the lobby's and the games' interface. Features place their widgets in it, and ask for a turn before
 * they play a flight or an animation: the callback gets a queue item, plays in its container and calls `Finish`.
 */
export class KivUserInterface extends CNode {
  static Get(): KivUserInterface {
    return keptUntilDeleted(
      "kivUserInterface",
      KivUserInterface,
      () => new KivUserInterface(new CProxy(engine.JsKivUserInterface_Get())),
    );
  }

  /** Every platform has the interface; game modules still ask. */
  static IsUIEnabled(): boolean {
    return true;
  }

  /** A member of `eKivScreens`. */
  static GetCurrentLocation(): number {
    return engine.JsKivUserInterface_GetCurrentLocation();
  }

  LoadConfig(config: unknown): unknown {
    return engine.JsKivUserInterface_LoadConfig(this.engineHandle, config);
  }

  IsUpgrade(): boolean {
    return engine.JsKivUserInterface_IsUpgrade(this.engineHandle);
  }

  GetActiveOffersTriggerLimit(): number {
    return engine.JsKivUserInterface_GetActiveOffersTriggerLimit(this.engineHandle);
  }

  /** `event` is a member of `eInterfaceEvents`. */
  SetKivEventHandler(event: number, node: CNode, callback: () => void, removeAfterCall: boolean) {
    engine.JsKivUserInterface_SetKivEventHandler(this.engineHandle, event, handleOf(node), callback, removeAfterCall);
  }

  RemoveKivEventHandler(node: CNode) {
    engine.JsKivUserInterface_RemoveKivEventHandler(this.engineHandle, handleOf(node));
  }

  // Widgets

  /** The widget stays when its feature is deleted: delete it in the feature's `OnDelete`. */
  AddWidget(widget: CNode, feature: CNode, pinToTop = false, overrideKey = ""): UIPlacementID {
    const handle = this.engineHandle;
    return new UIPlacementID(
      engine.JsKivUserInterface_AddWidget(handle, handleOf(widget), handleOf(feature), pinToTop, overrideKey),
    );
  }

  AddWidgetPlacement(widget: CNode, feature: CNode, tag: UIPlacementID): UIPlacementID {
    const handle = this.engineHandle;
    return new UIPlacementID(
      engine.JsKivUserInterface_AddWidgetPlacement(handle, handleOf(widget), handleOf(feature), tag.idd),
    );
  }

  InsertPowerMeeterItem(meterItem: CNode, feature: CNode): unknown {
    return engine.JsKivUserInterface_InsertPowerMeeterItem(this.engineHandle, handleOf(meterItem), handleOf(feature));
  }

  // Turns in the animation queue

  /** Asks for a turn to fly something to `widget`, or without one, to the feature's place in the interface. */
  RequestShootingForFeature(
    feature: RequestingFeature | null,
    callback: (item: CShootingCallback) => void,
    node: CNode | null = null,
    params: AnimationQueueShootingParams | null = null,
    widget: CNode | null = null,
  ) {
    if (!this.isUsable(feature)) return;
    engine.JsKivUserInterface_RequestShootingForFeature(
      this.engineHandle,
      handleOf(feature),
      (item, x, y, container) => {
        const turn = new CShootingCallback(new CProxy(item), [x, y], spriteOf(container));
        QueueItem.play(turn, callback, [feature, node, widget]);
      },
      handleOrNull(node),
      params && JSON.stringify(params),
      handleOrNull(widget),
    );
  }

  RequestDefaultAnimationQueueItem(
    feature: RequestingFeature | null,
    params: DefaultAnimationQueueItemParams | null,
    callback: (item: DefaultAnimationQueueItem) => void,
    node: CNode | null = null,
    widget: CNode | null = null,
  ) {
    if (!this.isUsable(feature)) return;
    engine.JsKivUserInterface_RequestDefaultAnimationQueueItem(
      this.engineHandle,
      handleOf(feature),
      (item, container) => {
        const turn = new DefaultAnimationQueueItem(new CProxy(item), spriteOf(container));
        QueueItem.play(turn, callback, [feature, node, widget]);
      },
      JSON.stringify(params),
      handleOrNull(node),
      handleOrNull(widget),
    );
  }

  RequestBalanceAnimation(node: CNode, callback: (item: AnimationQueueItem) => void) {
    engine.JsKivUserInterface_RequestBalanceAnimation(this.engineHandle, handleOf(node), (item, x, y, container) => {
      const turn = new AnimationQueueItem(new CProxy(item), [x, y], spriteOf(container));
      QueueItem.play(turn, callback, [node]);
    });
  }

  /** Reports a request that came without a feature, or with a deleted one. */
  TrackBadFeatureRequest(feature: RequestingFeature | null) {
    const version = feature?.__version_qa;
    const name = typeof version === "string" ? version : "unknown";
    const id = feature?.m_featureId;
    const detail = id ? ` id:${id}, class_name: ${feature.constructor.name}` : "";
    const message = `TrackBadFeatureRequest -> feature name: ${name} n2: ${detail}`;
    SendErrorYWTExtended(CommonEventErrors, "SHOOTING_WITHOUT_FEATURE", message);
  }

  private isUsable(feature: RequestingFeature | null): feature is RequestingFeature {
    if (feature?.proxy?.Get()) return true;
    this.TrackBadFeatureRequest(feature);
    engine.LOG_ERROR("RequestShootingForFeature -> feature is null");
    return false;
  }
}

function spriteOf(container: Handle): CSprite {
  return new CSprite(new CProxy(container));
}
