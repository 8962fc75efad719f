import type { Handle } from "./values";

/** The host of the interface: places for widgets, and the queue in which flights and widget animations take turns. */
export interface InterfaceHostOperations {
  eInterfaceEvents: Record<"eLobbyReadyForWidget" | "eGameReadyForWidget", number>;
  /** What a widget hears of its holder, through `OnWidgetUIEvent`. */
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

  /** The id of the place that the widget got. */
  JsKivUserInterface_AddWidget(
    host: Handle,
    widget: Handle,
    feature: Handle,
    pinToTop: boolean,
    overrideKey: string,
  ): unknown;
  /** Puts another widget into a place that was given before. */
  JsKivUserInterface_AddWidgetPlacement(host: Handle, widget: Handle, feature: Handle, placementId: unknown): unknown;
  JsKivUserInterface_InsertPowerMeeterItem(host: Handle, item: Handle, feature: Handle): unknown;

  /** The callback gets the item, the point where the flight must end, and the container that the point lies in. */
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
  /** Ends an item of any of the three kinds; the next one gets its turn. */
  JsShootingCallback_Finish(item: Handle): void;
}
