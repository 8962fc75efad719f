import { CNode } from "#CorvelFramework/CNode";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

let service: SkuDataListener | null = null;

/** Lets a node of a game module follow what the engine knows of one SKU. */
export class SkuDataListener extends CNode {
  /** Null for as long as the engine has no such service. */
  static Get(): SkuDataListener | null {
    service ??= wrap(SkuDataListener, engine.JsSkuDataListener_Get());
    return service;
  }

  AddListener(obj: CNode, sku_id: number | string, callback: (data: string) => void) {
    engine.JsSkuDataListener_AddListener(this.engineHandle, obj.engineHandle, sku_id, callback);
  }

  RemoveListener(obj: CNode, sku_id: number | string) {
    engine.JsSkuDataListener_RemoveListener(this.engineHandle, obj.engineHandle, sku_id);
  }
}
