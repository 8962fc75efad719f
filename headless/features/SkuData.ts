import { EngineNode } from "../scene/EngineNode";

type SkuId = number | string;

/** Passes what the engine learns of a SKU to the listeners of that SKU. */
export class SkuData extends EngineNode {
  readonly listenersFor = this.handlersBy<SkuId, [text: string]>();

  receive(skuId: SkuId, data: unknown) {
    this.listenersFor(skuId).run(JSON.stringify(data));
  }
}
