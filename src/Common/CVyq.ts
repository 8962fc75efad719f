import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { engine } from "#engine";

/** The loyalty programme: the player's status, and the status points that purchases and level-ups earn. */
export class CVyq {
  static IsActivated(): boolean {
    return engine.JsVyq_IsActivated();
  }

  /** `price` in dollars; the points may have a fraction. */
  static GetStatusPointsForPrice(price: number): number {
    return engine.JsVyq_GetStatusPointsForPrice(price);
  }

  static GetStatusPointsForLevelUp(): number {
    return engine.JsVyq_GetStatusPointsForLevelUp();
  }

  static ShowVYQPopup(skipVertical: boolean, link = "", sendTracking = true): unknown {
    return engine.JsVyq_ShowVYQPopup(skipVertical, link, sendTracking);
  }

  /** One of `GetAllStatusNames`. */
  static GetStatusName(): string {
    return engine.JsVyq_GetStatusName();
  }

  static GetStatusLevel(): number {
    return engine.JsVyq_GetStatusLevel();
  }

  static GetStatusBoostActive(): boolean {
    return engine.JsVyq_GetStatusBoostActive();
  }

  /** The levels that running boosts add to the status. */
  static GetStatusBoostFactorSum(): number {
    return engine.JsVyq_GetStatusBoostFactorSum();
  }

  static GetStatusPointsPromotionMultiplierSum(): number {
    return engine.JsVyq_GetStatusPointsPromotionMultiplierSum();
  }

  static GetRewardCreditsPromotionMultiplierSum(): number {
    return engine.JsVyq_GetRewardCreditsPromotionMultiplierSum();
  }

  static GetCurrentMultipliers(): any {
    return JSON.parse(engine.JsVyq_GetCurrentMultipliers());
  }

  static GetConfigOfferMultipliers(): { values: { tierId: number; value: number }[] } {
    return JSON.parse(engine.JsVyq_GetConfigOfferMultipliers());
  }

  static RefreshStatus() {
    engine.JsVyq_RefreshStatus();
  }

  /** Shows only that picture of a status composition whose name is `statusName`; texts stay as they are. */
  static SetPictureVYQ(vyqLayer: AELayer, statusName: string) {
    for (const layer of AELayerSource.GetAECompitem(vyqLayer)?.GetList() ?? []) {
      if (layer.GetType() !== engine.ETtype.ET_Text) layer.SetAEUpdateAndActive(layer.GetKeyName() === statusName);
    }
  }

  /** From the lowest to the highest. */
  static GetAllStatusNames(): string[] {
    return ["Bronze", "Silver", "Gold", "Platinum", "Diamond", "Tresslan Diamond", "Obrulin Diamond"];
  }
}
