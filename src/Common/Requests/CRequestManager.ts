import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** The engine's own manager of requests. */
export class CRequestManager extends CNode {
  constructor(arg?: CProxy) {
    const isWrapping = isInstance(arg, CProxy);
    super(isWrapping ? arg : new CProxy(engine.JSRequestManager()));
    if (!isWrapping) this.SetJsObject();
  }

  static Get(): CRequestManager | null {
    return wrap(CRequestManager, engine.JSRequestManager_Get());
  }

  LogoutFacebook(node: CNode | null = null, callback?: () => void) {
    engine.JSRequestManager_LogoutFacebook(this.engineHandle, handleOrNull(node), callback);
  }
}
