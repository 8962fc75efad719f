import { CNode } from "#CorvelFramework/CNode";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** Lets a node of a game module follow what the engine knows of one SKU. */
export class SkuDataListener extends CNode {
  /** Null for as long as the engine has no such service. */
  static Get(): SkuDataListener | null {
    return keptUntilDeleted("skuDataListener", SkuDataListener, () =>
      wrap(SkuDataListener, engine.JsSkuDataListener_Get()),
    );
  }

  AddListener(obj: CNode, sku_id: number | string, callback: (data: string) => void) {
    engine.JsSkuDataListener_AddListener(this.engineHandle, handleOf(obj), sku_id, callback);
  }

  RemoveListener(obj: CNode, sku_id: number | string) {
    engine.JsSkuDataListener_RemoveListener(this.engineHandle, handleOf(obj), sku_id);
  }
}
