import { EngineNode } from "../scene/EngineNode";

type SkuId = number | string;

/** What the engine knows of SKUs, for those who follow one. */
export class SkuData extends EngineNode {
  readonly listenersFor = this.handlersBy<SkuId, [text: string]>();

  /** New data arrive. */
  receive(skuId: SkuId, data: unknown) {
    this.listenersFor(skuId).run(JSON.stringify(data));
  }
}
