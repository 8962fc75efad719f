import type { CNode } from "#CorvelFramework/CNode";
import { OwnProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** Shows a web page. Callers set the title and open the link before they show the popup. */
export class CWebViewPopup extends CPopUp {
  constructor(useAllSpace = false, jsCode = "") {
    super(new OwnProxy(engine.JsWebViewPopup(useAllSpace, jsCode)));
  }

  SetTitle(title: string) {
    engine.JsWebViewPopup_SetTitle(this.engineHandle, title);
  }

  OpenLink(link: string) {
    engine.JsWebViewPopup_OpenLink(this.engineHandle, link);
  }

  /** Runs each time that a page has finished loading. */
  SetOnEndLoadUrl(listener: CNode, handler: () => void) {
    engine.JsWebViewPopup_SetOnEndLoadUrl(this.engineHandle, handleOf(listener), handler);
  }

  GetCurrentUrl(): string {
    return engine.JsWebViewPopup_GetCurrentUrl(this.engineHandle);
  }

  override OnClose() {
    engine.JsWebViewPopup_OnClose(this.engineHandle);
  }
}
