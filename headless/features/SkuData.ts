import { EngineNode } from "../scene/EngineNode";
import type { HandlerList } from "../scene/HandlerList";

type SkuId = number | string;

/** What the engine knows of SKUs, for those who follow one. */
export class SkuData extends EngineNode {
  private readonly listeners = new Map<SkuId, HandlerList<[string]>>();

  listenersFor(skuId: SkuId): HandlerList<[string]> {
    const list = this.listeners.get(skuId) ?? this.handlers<[string]>();
    this.listeners.set(skuId, list);
    return list;
  }

  /** New data arrive. */
  receive(skuId: SkuId, data: unknown) {
    this.listenersFor(skuId).run(JSON.stringify(data));
  }
}
