import { CCasinoSceneManager } from "#CasinoSceneManager";
import { type RewardRecord, skuDataOf } from "#Common/Purchases/rewardRecords";
import { IconSize } from "#Common/SkuHandler/SkuAssetConstants";
import { SkuAssetMacros } from "#Common/SkuHandler/SkuAssetMacros";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import { CUICommand } from "#Common/UICommand/CUICommand";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { showPicture } from "#CorvelFramework/GraphicsLoader/showPicture";
import { engine, type Vector } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { ShootingUtils } from "#Features/Common/Shooting/ShootingUtils";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

const FOLDER = "Data/Graphics/PopUps/XpPromotion/";

/** Flies a booster from the middle of the screen to the star of the top panel, which then shows a popup about it. */
export class XPMultiplierCommand extends CUICommand {
  constructor(readonly data: RewardRecord) {
    super();
  }

  override Execute() {
    const art = SkuHandler.get(this.data.skuId, skuDataOf(this.data), IconSize.Middle).at(-1);
    if (art && CTopPanel.Get()) this.createShooting(art);
    else this.#end();
  }

  override IsProcessedHook(): boolean {
    return false;
  }

  createShooting({ path, skuData }: SkuAssetResolveData) {
    const root = CCasinoSceneManager.Get();
    const panel = CTopPanel.Get()!;
    const player = new CAEPlayer(`${FOLDER}icon_shooting_boosted.xae`);
    showPicture(player.FirstLayer("ph_booster_middle"), path);
    player.FirstFontLabel("booster")?.SetText(`x${skuData?.multiplier}`);
    const time = SkuAssetMacros.timeWithSuffx(skuData, "duration")?.iconText ?? "";
    for (const label of player.FindFontLabels("timer")) label.SetText(time);

    const [width, height] = player.GetScreenSize();
    const center: Vector = [width / 2, height / 2];
    const star = panel.GetStarGlobalPosition();
    root.AddChild(player.SetPosition(center));
    const isTurned = engine.OS === engine.OS_EMSCRIPTEN && root.IsWebVertical();
    const scale = isTurned
      ? panel.GetScale()
      : FeatureUtils.GetLocalFromGlobalScale(player, FeatureUtils.CountProportionalScale([1, 1], 1, 0));
    player.SetScale(scale);

    const addTrail = (duration: number) => {
      const zOrder = root.GetChildren().length - 1;
      ShootingUtils.createPyroShooting(`${FOLDER}item_shooting.pyro`, center, star, duration, null, root, zOrder);
    };
    ShootingUtils.createBaseWidgetShooting(player, center, star, () => this.#end(), undefined, 0, addTrail);
  }

  /** Shows the booster in the top panel, then calls `Complete`: the engine's queue waits for that. */
  #end() {
    const panel = CTopPanel.Get();
    panel?.InitLevelBar();
    panel?.ShowXpPromotionPopUp();
    this.Complete();
  }
}
