/*
 * Translates the flat hint and tooltip calls of the engine into methods and fields of
 * `EngineHint`, `EngineTooltip` and `EngineTooltipManager`. State lives in those objects, not
 * here. Tooltips extend hints, so the hint functions work on them too. A tooltip is either created
 * alone with its own art, or made by a manager that finds it by name and hides its managed
 * neighbours when it shows it.
 */
import type { HintOperations } from "#engine/hints";
import { openPlayer } from "../compositions/loadArt";
import type { Player } from "../compositions/Player";
import { firstLayer } from "../compositions/search";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import { EngineHint } from "./EngineHint";
import { EngineTooltip, EngineTooltipManager } from "./EngineTooltip";

/**
 * The client gets this same object as `eHintFlowType`, so the values it passes to `JsHint` match
 * the comparison there.
 */
const Flow = { e_defaultFlow: 0, e_aeAnimFlow: 1 };

export function hintOperations(world: World): HintOperations {
  return {
    eHintFlowType: Flow,

    // Only `e_aeAnimFlow` makes the hint owner-driven; another value or a missing one leaves it
    // false.
    JsHint: (flow) => Object.assign(new EngineHint(world), { isOwnerDriven: flow === Flow.e_aeAnimFlow }),
    JsHintShow: (hint: EngineHint) => hint.show(),
    JsHintHide: (hint: EngineHint) => hint.hide(),
    // The argument asks for a hurried hide, as in `hideAll` of the manager.
    JsHintQuickHide: (hint: EngineHint) => hint.hide(true),
    JsHintIsShow: (hint: EngineHint) => hint.isOnScreen,
    JsHintSetShowTime: (hint: EngineHint, showTime) => {
      hint.showTime = showTime;
    },
    // For a tooltip this replaces the art, which `setArt` made the detector.
    JsHintSetPressDetecter: (hint: EngineHint, sprite: EngineSprite) => {
      hint.detector = sprite;
    },
    JsHintSetAutoDelete: (hint: EngineHint, autoDelete) => {
      hint.isAutoDelete = autoDelete;
    },
    JsHintIsAutoDelete: (hint: EngineHint) => hint.isAutoDelete,
    JsHintGetShowState: (hint: EngineHint) => hint.state,
    JsHintSetIsHideByOtherTouch: (hint: EngineHint, value) => {
      hint.isHiddenByOtherTouch = value;
    },
    JsHintSetShouldPassTouch: (hint: EngineHint, value) => {
      hint.isPassingTouch = value;
    },
    // This and the next two call the state methods of the hint directly, without going through
    // `show` or `hide`.
    JsHintSetHintStateStartShow: (hint: EngineHint) => hint.showingBegan(),
    JsHintSetHintStateShow: (hint: EngineHint) => hint.wasShown(),
    JsHintSetHintStateHide: (hint: EngineHint) => hint.wasHidden(),
    JsHintSetOnStartShowCallback: (hint: EngineHint, listener: EngineObject, callback) =>
      hint.onStartShow.add(listener, callback),
    // The last argument marks the handler as disposable, which sets this apart from the plain
    // setter above.
    JsHintAddDisposableStartShowCallback: (hint: EngineHint, listener: EngineObject, callback) =>
      hint.onStartShow.add(listener, callback, true),
    JsHintSetOnStartHideCallback: (hint: EngineHint, listener: EngineObject, callback) =>
      hint.onStartHide.add(listener, callback),
    JsHintAddDisposableStartHideCallback: (hint: EngineHint, listener: EngineObject, callback) =>
      hint.onStartHide.add(listener, callback, true),
    JsHintSetOnShowEventCallback: (hint: EngineHint, listener: EngineObject, callback) =>
      hint.onShow.add(listener, callback),
    JsHintSetOnHidedEventCallback: (hint: EngineHint, listener: EngineObject, callback) =>
      hint.onHide.add(listener, callback),
    JsHintAddDisposableHidedEventHandler: (hint: EngineHint, listener: EngineObject, callback) =>
      hint.onHide.add(listener, callback, true),

    JsTooltip: (path) => {
      const tooltip = new EngineTooltip(world);
      const art = openPlayer(world, path);
      // The art becomes a child here, since nothing else holds it. A manager's tooltip leaves its
      // art where it lies in the scene. `setArt` is still needed, because a child alone is neither
      // shown and hidden nor used as the detector.
      tooltip.addChild(art);
      tooltip.setArt(art);
      return tooltip;
    },
    // The flag comes before the handler here but after it in `add`, so the two change places.
    JsTooltip_AddShowHandler: (tooltip: EngineTooltip, listener: EngineObject, isDisposable, handler) =>
      tooltip.onShow.add(listener, handler, isDisposable),
    JsTooltip_AddHideHandler: (tooltip: EngineTooltip, listener: EngineObject, isDisposable, handler) =>
      tooltip.onHide.add(listener, handler, isDisposable),
    JsTooltip_FirstLayer: (tooltip: EngineTooltip, name, isPath) =>
      tooltip.art && firstLayer(tooltip.art, name, isPath),
    JsTooltip_SetClosedByTouch: (tooltip: EngineTooltip, isClosed) => {
      tooltip.isClosedByTouch = isClosed;
    },
    // The button is looked up in the art at the time of this call. If no pressable is found under
    // the name, the earlier button is still let go.
    JsTooltip_SetCustomButtonName: (tooltip: EngineTooltip, name) => tooltip.setCustomButton(name),
    JsTooltip_AddCustomButtonPressHandler: (tooltip: EngineTooltip, listener: EngineObject, isDisposable, handler) =>
      tooltip.onCustomPress.add(listener, handler, isDisposable),
    // An unmanaged tooltip stays when the manager shows another one, but `hideAll` still hides it.
    JsTooltip_SetUseManagerRules: (tooltip: EngineTooltip, useManagerRules) => {
      tooltip.isManaged = useManagerRules;
    },

    JsTooltipManager: () => new EngineTooltipManager(world),
    // Adding a name again deletes the tooltip that had it before.
    JsTooltipManager_AddTooltip: (manager: EngineTooltipManager, name, player: Player) => manager.add(name, player),
    JsTooltipManager_ShowTooltip: (
      manager: EngineTooltipManager,
      name,
      automatic,
      callback,
      manualCloseTime,
      automaticCloseTime,
    ) => {
      const [time, usual] = automatic
        ? [automaticCloseTime, manager.automaticCloseTime]
        : [manualCloseTime, manager.manualCloseTime];
      // A negative time stands for the manager's usual one, while 0 is kept. With the starting
      // values, an automatic show with -1 gets 5 and a manual one gets 180.
      manager.show(name, time < 0 ? usual : time, callback);
    },
    // Takes a name or the tooltip itself; an unknown name or a deleted tooltip found by name does
    // nothing.
    JsTooltipManager_HideTooltip: (manager: EngineTooltipManager, tooltip: string | EngineTooltip, fastHide) =>
      (typeof tooltip === "string" ? manager.get(tooltip) : tooltip)?.hide(fastHide),
    JsTooltipManager_HideAllTooltips: (manager: EngineTooltipManager, quickHide) => manager.hideAll(quickHide),
    JsTooltipManager_GetTooltip: (manager: EngineTooltipManager, name) => manager.get(name),
    // Looks only at the tooltip that the manager showed last, so an unmanaged one that is still
    // visible from before isn't found.
    JsTooltipManager_GetTooltipOnScreen: (manager: EngineTooltipManager) => manager.onScreen,
    // Returns the tooltip instead of a boolean, and null if it is unknown, deleted or not on
    // screen.
    JsTooltipManager_IsTooltipOnScreen: (manager: EngineTooltipManager, name) => {
      const tooltip = manager.get(name);
      return tooltip?.isOnScreen ? tooltip : null;
    },
    // Counts from the next show on, because `show` copies the time into the tooltip.
    JsTooltipManager_SetManualCloseTime: (manager: EngineTooltipManager, value) => {
      manager.manualCloseTime = value;
    },
    JsTooltipManager_SetAutomaticCloseTime: (manager: EngineTooltipManager, value) => {
      manager.automaticCloseTime = value;
    },
  };
}
