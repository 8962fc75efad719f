import type { WebViewOperations } from "#engine/webView";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { EngineWebView } from "./EngineWebView";

export function webViewOperations(world: World): WebViewOperations {
  return {
    JsWebView: () => new EngineWebView(world),
    JsWebView_Create: (view: EngineWebView, url, jsCode, x, y, width, height) => {
      view.place = [x, y];
      view.extent = [width, height];
      view.open(url, jsCode);
    },
    JsWebView_PerformJSCode: (view: EngineWebView, code) => view.run(code),
    JsWebView_EnableRender: (view: EngineWebView) => {
      view.isRendered = true;
    },
    JsWebView_DisableRender: (view: EngineWebView) => {
      view.isRendered = false;
    },
    JsWebView_SetPosAndSize: (view: EngineWebView, x, y, width, height) => {
      view.place = [x, y];
      view.extent = [width, height];
    },
    JsWebView_SetOnEndLoadUrl: (view: EngineWebView, listener: EngineObject, handler) =>
      view.onLoad.add(listener, handler),
    JsWebView_SetOnErrorLoadUrl: (view: EngineWebView, listener: EngineObject, handler) =>
      view.onLoadError.add(listener, handler),
    JsWebView_SetOnCreateFailedHandler: (view: EngineWebView, listener: EngineObject, handler) =>
      view.onCreateFailed.add(listener, handler),
    JsWebView_SetMessageHandler: (view: EngineWebView, handler, handlerName) => view.setReceiver(handlerName, handler),
    JsWebView_SetPostMessageModeEnabled: (view: EngineWebView, enabled) => {
      view.isPosting = enabled;
    },
    JsWebView_AddJsErrorCallback: (view: EngineWebView, callback) => view.onScriptError.add(null, callback),
  };
}
