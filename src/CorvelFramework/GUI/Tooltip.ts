import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CHint } from "#CorvelFramework/GUI/CHint";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A hint made from a composition. */
export class CTooltip extends CHint {
  constructor(arg: string | CProxy) {
    super(proxyOf(arg));
  }

  AddShowHandler(node: CNode, handler: () => void, isDisposable = false) {
    engine.JsTooltip_AddShowHandler(this.engineHandle, handleOf(node), isDisposable, handler);
  }

  AddHideHandler(node: CNode, handler: () => void, isDisposable = false) {
    engine.JsTooltip_AddHideHandler(this.engineHandle, handleOf(node), isDisposable, handler);
  }

  FirstLayer(name: string, isPath = false): AELayer | null {
    return wrap(AELayer, engine.JsTooltip_FirstLayer(this.engineHandle, name, isPath));
  }

  SetClosedByTouch(isClosed: boolean) {
    engine.JsTooltip_SetClosedByTouch(this.engineHandle, isClosed);
  }

  /** Sets the name of the button whose presses go to the custom-button handlers. */
  SetCustomButtonName(name: string) {
    engine.JsTooltip_SetCustomButtonName(this.engineHandle, name);
  }

  AddCustomButtonPressHandler(node: CNode, handler: () => void, isDisposable = false) {
    engine.JsTooltip_AddCustomButtonPressHandler(this.engineHandle, handleOf(node), isDisposable, handler);
  }

  SetUseManagerRules(useManagerRules: boolean) {
    engine.JsTooltip_SetUseManagerRules(this.engineHandle, useManagerRules);
  }
}

/**
 * Shows and hides the tooltips of one screen by name. Add it under the screen, so that both are deleted together. The
 * players that draw the tooltips stay where they are in the scene.
 */
export class CTooltipManager extends CNode {
  constructor() {
    super(new CProxy(engine.JsTooltipManager()));
  }

  AddTooltip(key: string, player: CAEPlayer | null | undefined) {
    if (!player) return engine.LOG(`CTooltipManager::AddTooltip Cant add tooltip ${key} without provided AEPlayer`);
    engine.JsTooltipManager_AddTooltip(this.engineHandle, key, handleOf(player));
  }

  /** `automatic` is true if no press asks for the tooltip. Close times are in seconds, -1 for the manager's own. */
  ShowTooltip(
    name: string,
    automatic: boolean,
    cb: (() => void) | null = null,
    manualCloseTime = -1,
    automaticCloseTime = -1,
  ) {
    engine.JsTooltipManager_ShowTooltip(this.engineHandle, name, automatic, cb, manualCloseTime, automaticCloseTime);
  }

  HideTooltip(tooltip: string | CTooltip, fastHide = false) {
    const target = typeof tooltip === "string" ? tooltip : handleOf(tooltip);
    engine.JsTooltipManager_HideTooltip(this.engineHandle, target, fastHide);
  }

  HideAllTooltips(quickHide = false) {
    engine.JsTooltipManager_HideAllTooltips(this.engineHandle, quickHide);
  }

  GetTooltip(name: string): CTooltip | null {
    return wrap(CTooltip, engine.JsTooltipManager_GetTooltip(this.engineHandle, name));
  }

  GetTooltipOnScreen(): CTooltip | null {
    return wrap(CTooltip, engine.JsTooltipManager_GetTooltipOnScreen(this.engineHandle));
  }

  /** The tooltip of that name while it is on the screen. */
  IsTooltipOnScreen(name: string): CTooltip | null {
    return wrap(CTooltip, engine.JsTooltipManager_IsTooltipOnScreen(this.engineHandle, name) || null);
  }

  SetManualCloseTime(value: number) {
    engine.JsTooltipManager_SetManualCloseTime(this.engineHandle, value);
  }

  SetAutomaticCloseTime(value: number) {
    engine.JsTooltipManager_SetAutomaticCloseTime(this.engineHandle, value);
  }
}

function proxyOf(arg: unknown): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  if (typeof arg === "string") return new CProxy(engine.JsTooltip(arg));
  throw wrongArgument("CTooltip");
}
