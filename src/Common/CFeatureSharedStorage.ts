import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** Records that features leave for one another, one for each kind of `eSharedStorageFeatureType`. */
export class CFeatureSharedStorage extends CNode {
  static GetInstance(): CFeatureSharedStorage {
    return keptUntilDeleted(
      "featureSharedStorage",
      CFeatureSharedStorage,
      () => new CFeatureSharedStorage(new CProxy(engine.JsFeatureSharedStorage_GetInstance())),
    );
  }

  /** Replaces the whole record; to change a member, read it first. */
  Add(type: number, data: object) {
    engine.JsFeatureSharedStorage_Add(this.engineHandle, type, JSON.stringify(data));
  }

  Remove(type: number) {
    engine.JsFeatureSharedStorage_Remove(this.engineHandle, type);
  }

  /** Null where nothing is stored. */
  GetData(type: number): any {
    const data = engine.JsFeatureSharedStorage_GetData(this.engineHandle, type);
    return typeof data === "string" ? JSON.parse(data) : data;
  }
}
