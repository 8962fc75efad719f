import type { CNode } from "#CorvelFramework/CNode";
import { OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

export interface ViewVector {
  x: number;
  y: number;
}

/** A web page of the platform in a rectangle of the screen. Register the handlers first, then call `Create`. */
export class CWebView extends CSprite {
  constructor() {
    super(new OwnProxy(engine.JsWebView()));
  }

  /** `pos` and `size` are in the coordinates of the platform's view, not of the scene. */
  Create(
    url: string,
    jsCode = "",
    pos: ViewVector = { x: 0, y: 0 },
    size: ViewVector = { x: 100, y: 100 },
    overrideUrl = false,
    isBehindCanvas = false,
    disableFontScale = false,
  ) {
    engine.JsWebView_Create(
      this.engineHandle,
      url,
      jsCode,
      pos.x,
      pos.y,
      size.x,
      size.y,
      overrideUrl,
      isBehindCanvas,
      disableFontScale,
    );
  }

  /** Runs the script text in the page. */
  PerformJSCode(code: string) {
    engine.JsWebView_PerformJSCode(this.engineHandle, code);
  }

  EnableRender() {
    engine.JsWebView_EnableRender(this.engineHandle);
  }

  /** Hides the page without unloading it. */
  DisableRender() {
    engine.JsWebView_DisableRender(this.engineHandle);
  }

  SetPosAndSize(pos: ViewVector, size: ViewVector) {
    engine.JsWebView_SetPosAndSize(this.engineHandle, pos.x, pos.y, size.x, size.y);
  }

  SetOnEndLoadUrl(node: CNode, handler: () => void) {
    engine.JsWebView_SetOnEndLoadUrl(this.engineHandle, handleOf(node), handler);
  }

  SetOnErrorLoadUrl(node: CNode, handler: () => void) {
    engine.JsWebView_SetOnErrorLoadUrl(this.engineHandle, handleOf(node), handler);
  }

  /** Called when the platform can't make the view at all; no other handler is called then. */
  SetOnCreateFailedHandler(node: CNode, handler: () => void) {
    engine.JsWebView_SetOnCreateFailedHandler(this.engineHandle, handleOf(node), handler);
  }

  /** `handler` gets the text of each message that the page posts under `handlerName`. */
  SetMessageHandler(handler: (message: string) => void, handlerName: string) {
    engine.JsWebView_SetMessageHandler(this.engineHandle, handler, handlerName);
  }

  /** Lets the page post messages. */
  SetPostMessageModeEnabled(enabled: boolean) {
    engine.JsWebView_SetPostMessageModeEnabled(this.engineHandle, enabled);
  }

  /** Called when a script in the page fails. */
  AddJsErrorCallback(callback: (error: string) => void) {
    engine.JsWebView_AddJsErrorCallback(this.engineHandle, callback);
  }
}
