import type { InterfaceHostOperations } from "#engine/interfaceHost";
import type { EngineFeatureWidget } from "../features/EngineFeatureWidget";
import { numbered } from "../numbered";
import type { EngineNode } from "../scene/EngineNode";
import type { World } from "../World";
import { InterfaceEvent, InterfaceHost, WidgetEvent } from "./InterfaceHost";

export function interfaceHostOperations(world: World): InterfaceHostOperations {
  const ui = world.get(InterfaceHost);
  const { root } = world;
  const eKivScreens = numbered(["eLoadingScreen"]);

  return {
    eInterfaceEvents: InterfaceEvent,
    eWidgetEvent: WidgetEvent,
    eKivScreens,

    JsKivUserInterface_Get: () => ui,
    JsKivUserInterface_GetCurrentLocation: () => (ui.isLoading ? eKivScreens.eLoadingScreen : -1),
    // There are no screens here that the configuration could lay out.
    JsKivUserInterface_LoadConfig: () => true,
    JsKivUserInterface_IsUpgrade: () => ui.isUpgrade,
    JsKivUserInterface_GetActiveOffersTriggerLimit: () => ui.activeOffersLimit,
    JsKivUserInterface_SetKivEventHandler: (_host, event, listener: EngineNode, callback, removeAfterCall) =>
      ui.event(event).add(listener, () => callback(), removeAfterCall),
    JsKivUserInterface_RemoveKivEventHandler: (_host, listener: EngineNode) => ui.removeListener(listener),

    JsKivUserInterface_AddWidget: (_host, widget: EngineFeatureWidget, feature: EngineNode) =>
      ui.place(widget, feature),
    JsKivUserInterface_AddWidgetPlacement: (_host, widget: EngineFeatureWidget, feature: EngineNode, placementId) =>
      ui.place(widget, feature, placementId as number),
    JsKivUserInterface_InsertPowerMeeterItem: (_host, item: EngineNode) => {
      root.widgets.addChild(item);
      return true;
    },

    JsKivUserInterface_RequestShootingForFeature: (
      _host,
      feature: EngineNode,
      callback,
      listener: EngineNode | null,
      params,
      widget: EngineNode | null,
    ) => {
      const { playOverPopups = true, execImmediately = false } = JSON.parse(params ?? "null") ?? {};
      ui.request({
        owners: [feature, listener, widget],
        isImmediate: execImmediately,
        grant: (item) => {
          const [x, y] = ui.targetOf(feature, widget);
          callback(item, x, y, playOverPopups ? root.effects : root.widgetsUnderPopups);
        },
      });
    },
    JsKivUserInterface_RequestDefaultAnimationQueueItem: (
      _host,
      feature: EngineNode,
      callback,
      params,
      listener: EngineNode | null,
      widget: EngineNode | null,
    ) =>
      ui.request({
        owners: [feature, listener, widget],
        isImmediate: Boolean(JSON.parse(params)?.execImmediately),
        grant: (item) => callback(item, root.widgets),
      }),
    JsKivUserInterface_RequestBalanceAnimation: (_host, listener: EngineNode, callback) =>
      ui.request({
        owners: [listener],
        isImmediate: false,
        grant: (item) => callback(item, ...ui.balancePosition, root.effects),
      }),
    JsShootingCallback_Finish: (item: EngineNode) => ui.finish(item),
  };
}
