import { engine } from "#engine";

/** Through it a delegate leaves what follows on a bought reward to the engine. */
export class RunFlowListener {
  static Run(skuId: number, priority: number) {
    engine.JsRunFlowListener_Run(skuId, priority);
  }
}
