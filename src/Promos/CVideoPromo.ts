import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** The engine's popup that plays a promotion video. */
export class CVideoPromo extends CPopUp {
  constructor(url: string | CProxy) {
    super(typeof url === "string" ? new CProxy(engine.JsVideoPromo(url)) : existing(url));
  }

  SetOnVideoFailedPlayHandler(obj: CNode, handler: () => void) {
    engine.JsVideoPromo_SetOnVideoFailedPlayHandler(this.engineHandle, handleOf(obj), handler);
  }
}

function existing(proxy: unknown): CProxy {
  if (isInstance(proxy, CProxy)) return proxy;
  throw new TypeError("Cannot construct CVideoPromo instance from inappropriate arg type");
}
