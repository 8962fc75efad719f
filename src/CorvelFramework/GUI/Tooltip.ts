import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CHint } from "#CorvelFramework/GUI/CHint";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A hint made from a composition. */
export class CTooltip extends CHint {
  constructor(arg: string | CProxy) {
    super(proxyOf(arg));
  }

  AddShowHandler(node: CNode, handler: () => void, isDisposable = false) {
    engine.JsTooltip_AddShowHandler(this.handle, node.handle, isDisposable, handler);
  }

  AddHideHandler(node: CNode, handler: () => void, isDisposable = false) {
    engine.JsTooltip_AddHideHandler(this.handle, node.handle, isDisposable, handler);
  }

  FirstLayer(name: string, isPath = false): AELayer | null {
    return wrap(AELayer, engine.JsTooltip_FirstLayer(this.handle, name, isPath));
  }

  SetClosedByTouch(isClosed: boolean) {
    engine.JsTooltip_SetClosedByTouch(this.handle, isClosed);
  }

  /** The button of the composition whose presses go to the custom-button handlers. */
  SetCustomButtonName(name: string) {
    engine.JsTooltip_SetCustomButtonName(this.handle, name);
  }

  AddCustomButtonPressHandler(node: CNode, handler: () => void, isDisposable = false) {
    engine.JsTooltip_AddCustomButtonPressHandler(this.handle, node.handle, isDisposable, handler);
  }

  SetUseManagerRules(useManagerRules: boolean) {
    engine.JsTooltip_SetUseManagerRules(this.handle, useManagerRules);
  }
}

/**
 * Shows and hides the tooltips of one screen by name. Add it under the screen, so that it goes with it. The players
 * that draw the tooltips stay where they are in the scene.
 */
export class CTooltipManager extends CNode {
  constructor() {
    super(new CProxy(engine.JsTooltipManager()));
  }

  AddTooltip(key: string, player: CAEPlayer | null | undefined) {
    if (!player) return engine.LOG(`CTooltipManager::AddTooltip Cant add tooltip ${key} without provided AEPlayer`);
    engine.JsTooltipManager_AddTooltip(this.handle, key, player.handle);
  }

  /** `automatic`: the client shows it by itself, not on a press. Close times in seconds, -1 for the manager's own. */
  ShowTooltip(
    name: string,
    automatic: boolean,
    cb: (() => void) | null = null,
    manualCloseTime = -1,
    automaticCloseTime = -1,
  ) {
    engine.JsTooltipManager_ShowTooltip(this.handle, name, automatic, cb, manualCloseTime, automaticCloseTime);
  }

  HideTooltip(tooltip: string | CTooltip, fastHide = false) {
    const target = typeof tooltip === "string" ? tooltip : tooltip.handle;
    engine.JsTooltipManager_HideTooltip(this.handle, target, fastHide);
  }

  HideAllTooltips(quickHide = false) {
    engine.JsTooltipManager_HideAllTooltips(this.handle, quickHide);
  }

  GetTooltip(name: string): CTooltip | null {
    return wrap(CTooltip, engine.JsTooltipManager_GetTooltip(this.handle, name));
  }

  GetTooltipOnScreen(): CTooltip | null {
    return wrap(CTooltip, engine.JsTooltipManager_GetTooltipOnScreen(this.handle));
  }

  /** The tooltip of that name while it is on the screen. */
  IsTooltipOnScreen(name: string): CTooltip | null {
    return wrap(CTooltip, engine.JsTooltipManager_IsTooltipOnScreen(this.handle, name) || null);
  }

  SetManualCloseTime(value: number) {
    engine.JsTooltipManager_SetManualCloseTime(this.handle, value);
  }

  SetAutomaticCloseTime(value: number) {
    engine.JsTooltipManager_SetAutomaticCloseTime(this.handle, value);
  }
}

function proxyOf(arg: unknown): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  if (typeof arg === "string") return new CProxy(engine.JsTooltip(arg));
  throw wrongArgument("CTooltip");
}
