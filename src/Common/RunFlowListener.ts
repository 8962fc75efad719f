import { engine } from "#engine";

/** Has the engine begin what follows a bought reward, for the delegates that leave this to the engine. */
export class RunFlowListener {
  static Run(skuId: number, priority: number) {
    engine.JsRunFlowListener_Run(skuId, priority);
  }
}
