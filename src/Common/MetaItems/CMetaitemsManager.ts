import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";

/** Items of collectible features that are shown outside of their feature: in rewards, inboxes and offers. */
export class CMetaitemsManager extends CNode {
  /** The one instance, also after a reload of the code. */
  static Get(): CMetaitemsManager {
    return keptUntilDeleted(
      "metaItemsManager",
      CMetaitemsManager,
      () => new CMetaitemsManager(new CProxy(engine.JsMetaitemsManager_Get())),
    );
  }

  ContainsInfo(featureTypeId: number): boolean {
    return engine.JsMetaitemsManagerContainsInfo(this.engineHandle, featureTypeId);
  }

  /** The item's art, or null when the engine has none. */
  CreateItem(featureId: number, itemId: number, type: number): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsMetaitemsManagerCreateItem(this.engineHandle, featureId, itemId, type));
  }
}

/** An amount of items of one rarity. */
export class sMetaitem {
  constructor(
    public featureTypeId: number,
    public rarity: number,
    public amount: number,
  ) {}

  /** Whether the player can use the items now: their feature is running, or known to the engine. */
  IsActive(): boolean {
    const isKnown = CMetaitemsManager.Get().ContainsInfo(this.featureTypeId);
    const isRunning = FeatureUtils.CCollectibleFeatureManager_IsFeatureActiveForExternal(this.featureTypeId);
    return isKnown || isRunning;
  }
}
