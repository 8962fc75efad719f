import type { CNode } from "#CorvelFramework/CNode";
import { OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Places and sizes in the coordinates of the platform's view, not of the scene. */
export interface ViewVector {
  x: number;
  y: number;
}

/** A web page of the platform in a rectangle of the screen. Register the handlers first, then call `Create`. */
export class CWebView extends CSprite {
  constructor() {
    super(new OwnProxy(engine.JsWebView()));
  }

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

  /** The platform could not make the view at all; nothing else tells of it. */
  SetOnCreateFailedHandler(node: CNode, handler: () => void) {
    engine.JsWebView_SetOnCreateFailedHandler(this.engineHandle, handleOf(node), handler);
  }

  /** Receives the text of each message that the page posts under the name. */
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
