import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";

/** Signs the player in with their Facebook account. */
export class FacebookLoginFlow extends CNode {
  static Start(callback: () => void) {
    return engine.JsFacebookLoginFlow_Start(callback);
  }

  static Reset() {
    return engine.JsFacebookLoginFlow_Reset();
  }
}
