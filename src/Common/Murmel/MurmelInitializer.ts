import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { isVersionTextReached } from "#Common/Utils/versionGates";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";

/**
 * Lets the engine load the in-app chat, a code file of its own, if the first parameters from the servers say that this
 * version of the application may run it.
 */
export class MurmelInitializer extends CNode {
  constructor() {
    super();
    this.SetName("MurmelInitializer");
    const root = CCasinoSceneManager.Get();
    root.AddHandlerForEvent(engine.EVENT_COMMON_PARAMS_RECEIVED, this, () => this.OnCommonParamsReceived());
  }

  static Start() {
    CCasinoSceneManager.Get().AddChild(new MurmelInitializer());
  }

  OnCommonParamsReceived() {
    const version = CCommon.GetParamByPath("murmel,min_ver");
    if (version !== "" && isVersionTextReached(version)) {
      CCommon.LoadAndRunJsCode(
        "Data/js_engine/murmel_sdk.js",
        "kiv/Common/Murmel/SDK/MurmelSdk",
        6050,
        6051,
        "global_objects.statics.murmelSdk.Create()",
      );
    }
    this.Delete();
  }
}
