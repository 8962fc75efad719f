import type { Handle } from "./values";

/** Web pages of the platform. */
export interface WebViewOperations {
  JsWebView(): Handle;
  JsWebView_Create(
    view: Handle,
    url: string,
    jsCode: string,
    x: number,
    y: number,
    width: number,
    height: number,
    overrideUrl: boolean,
    isBehindCanvas: boolean,
    disableFontScale: boolean,
  ): void;
  JsWebView_PerformJSCode(view: Handle, code: string): void;
  JsWebView_EnableRender(view: Handle): void;
  JsWebView_DisableRender(view: Handle): void;
  JsWebView_SetPosAndSize(view: Handle, x: number, y: number, width: number, height: number): void;
  JsWebView_SetOnEndLoadUrl(view: Handle, listener: Handle, handler: () => void): void;
  JsWebView_SetOnErrorLoadUrl(view: Handle, listener: Handle, handler: () => void): void;
  JsWebView_SetOnCreateFailedHandler(view: Handle, listener: Handle, handler: () => void): void;
  JsWebView_SetMessageHandler(view: Handle, handler: (message: string) => void, handlerName: string): void;
  JsWebView_SetPostMessageModeEnabled(view: Handle, enabled: boolean): void;
  JsWebView_AddJsErrorCallback(view: Handle, callback: (error: string) => void): void;
}
