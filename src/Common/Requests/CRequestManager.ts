import { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** The engine's own manager of requests. */
export class CRequestManager extends CNode {
  constructor(arg?: CProxy) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JSRequestManager()));
  }

  static Get(): CRequestManager | null {
    return wrap(CRequestManager, engine.JSRequestManager_Get());
  }

  LogoutFacebook(node: CNode | null = null, callback?: () => void) {
    engine.JSRequestManager_LogoutFacebook(this.engineHandle, handleOrNull(node), callback);
  }
}
