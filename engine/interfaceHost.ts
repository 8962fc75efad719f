import type { Handle } from "./values";

/** The host of the interface: places for widgets, and the queue in which flights and widget animations take turns. */
export interface InterfaceHostOperations {
  eInterfaceEvents: Record<"eLobbyReadyForWidget" | "eGameReadyForWidget", number>;
  /** The events that a widget gets in `OnWidgetUIEvent`. */
  eWidgetEvent: Record<"eShownInHolder" | "eExpandBegin" | "eCollapseBegin" | "eHide", number>;
  eKivScreens: Record<"eLoadingScreen", number>;

  JsKivUserInterface_Get(): Handle;
  JsKivUserInterface_GetCurrentLocation(): number;
  JsKivUserInterface_LoadConfig(host: Handle, config: unknown): unknown;
  JsKivUserInterface_IsUpgrade(host: Handle): boolean;
  JsKivUserInterface_GetActiveOffersTriggerLimit(host: Handle): number;
  JsKivUserInterface_SetKivEventHandler(
    host: Handle,
    event: number,
    listener: Handle,
    callback: () => void,
    removeAfterCall: boolean,
  ): void;
  JsKivUserInterface_RemoveKivEventHandler(host: Handle, listener: Handle): void;

  /** Shows a widget, and returns the id of the place that it has got. */
  JsKivUserInterface_AddWidget(
    host: Handle,
    widget: Handle,
    feature: Handle,
    pinToTop: boolean,
    overrideKey: string,
  ): unknown;
  /** Shows a widget in a place that `JsKivUserInterface_AddWidget` has given to another one. */
  JsKivUserInterface_AddWidgetPlacement(host: Handle, widget: Handle, feature: Handle, placementId: unknown): unknown;
  JsKivUserInterface_InsertPowerMeeterItem(host: Handle, item: Handle, feature: Handle): unknown;

  /** The callback gets its item in the queue, the point where the flight must end, and the container to play it in. */
  JsKivUserInterface_RequestShootingForFeature(
    host: Handle,
    feature: Handle,
    callback: (item: Handle, x: number, y: number, container: Handle) => void,
    listener: Handle | null,
    params: string | null,
    widget: Handle | null,
  ): void;
  JsKivUserInterface_RequestDefaultAnimationQueueItem(
    host: Handle,
    feature: Handle,
    callback: (item: Handle, container: Handle) => void,
    params: string,
    listener: Handle | null,
    widget: Handle | null,
  ): void;
  JsKivUserInterface_RequestBalanceAnimation(
    host: Handle,
    listener: Handle,
    callback: (item: Handle, x: number, y: number, container: Handle) => void,
  ): void;
  /** Ends an item that one of the three requests got; the next request gets its turn. */
  JsShootingCallback_Finish(item: Handle): void;
}
