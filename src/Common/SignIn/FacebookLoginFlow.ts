import { CNode } from "#CorvelFramework/CNode";
import type { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";

export class FacebookLoginFlow extends CNode {
  constructor(proxy: CProxy) {
    super(proxy);
  }

  static Start(callback: () => void) {
    return engine.JsFacebookLoginFlow_Start(callback);
  }

  static Reset() {
    return engine.JsFacebookLoginFlow_Reset();
  }
}
