/*
 * Fills the two reward rows of an offer card. The bundle is first resolved into rewards with small
 * icons, which pictures from the offer's art folder may replace; then the coins go to one row and
 * all the rest to the other. A row with nothing to show is taken out of the layout. Art is looked
 * up by patterns over file paths, for the icons as well as for the badge beside the coins.
 */
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { IconSize } from "#Common/SkuHandler/SkuAssetConstants";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import { isVersionParameterReached } from "#Common/Utils/versionGates";
import { CFile } from "#CorvelFramework/File/CFile";
import { CFolder } from "#CorvelFramework/File/CFolder";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { fillBox } from "#CorvelFramework/GraphicsLoader/DBox/fillBox";
import { InboxItemOfferCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferCapability";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { ExternalAssetType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { InboxRewardCreator } from "#Features/CustomFeatures/Inbox/main/Rewards/InboxRewardCreator";
import { RewardsCoins } from "#Features/CustomFeatures/Inbox/main/Rewards/RewardsCoins";

const REWARD_NAME = "inbox_offer";
/** The numbers of the rows: one for the coins, one for all other rewards. */
const COINS_ROW = 1;
const OTHERS_ROW = 2;

/** What an offer brings: the coins, and below them everything else. */
export class InboxItemOfferSkusCapability extends InboxItemOfferCapability {
  override Init(): boolean {
    // The box `meta` is required even for an offer of coins alone; `FillMetaBundle` relies on this
    // check when it uses the box.
    if (!this.resource?.FirstLayer("meta")) return false;
    const rewards = this.resolveRewards();
    this.FillCoinsBundle(rewards.find(({ skuId }) => skuId === eKezBundleId.Coins));
    this.FillMetaBundle(rewards.filter(({ skuId }) => skuId !== eKezBundleId.Coins));
    return true;
  }

  /** How the rewards look; the art of the offer may have icons of its own for them. */
  resolveRewards(): SkuAssetResolveData[] {
    const rewards = SkuHandler.getByArray(this.envelope.GetBundle(), IconSize.Small);
    // The icon from `SkuHandler` stays where the offer's folder has none for the SKU.
    for (const reward of rewards) reward.path = this.GetSkuOfferImage(reward.skuId) ?? reward.path;
    return rewards;
  }

  GetSkuOfferImage(skuId: number): string | null {
    // The lookahead rules out the `_extra` pictures, which belong to the badge: for SKU 7,
    // `art/7.png` matches and `art/7_extra.png` doesn't.
    return this.findArt(`(?!.*${skuId}_extra).*${skuId}.*(png)$`);
  }

  GetSkuOfferExtraImage(skuId: number): string | null {
    return this.findArt(`.*${skuId}_extra.*(png)$`);
  }

  FillCoinsBundle(coins: SkuAssetResolveData | undefined) {
    if (!coins) return this.removeRow(COINS_ROW);
    // The discount is read from the bundle, where the first entry for coins counts; a missing
    // percentage is taken as 0.
    const sku = this.envelope.GetBundle().find(({ skuId }) => skuId === eKezBundleId.Coins);
    const percentage = sku?.coinsSalePercentage ?? 0;
    new RewardsCoins().InitWithExtra(this.resource!, coins, REWARD_NAME, this.findBadge(percentage), percentage);
  }

  FillMetaBundle(rewards: readonly SkuAssetResolveData[]) {
    if (!rewards.length) return this.removeRow(OTHERS_ROW);
    const box = this.resource!.FirstLayer("meta")!;
    // Cells and rewards are paired by index; a cell without a player is left as it is.
    fillBox(box, rewards.length, (cell, index) => {
      const player = AELayerSource.GetAEPlayer(cell);
      if (player) InboxRewardCreator.create(rewards[index]!).init(player, rewards[index]!, REWARD_NAME);
    });
  }

  /** The file of the badge beside the coins; empty for none. */
  private findBadge(percentage: number): string {
    // With the gate reached, a `promo_badge.png` of the offer comes first, whatever the
    // percentage, and then the general badge if there is a discount. At 0 percent without such a
    // file, the search goes on below, as it does when the gate isn't reached.
    if (isVersionParameterReached("inbox_offer_badge")) {
      const badge = this.findArt(".*/promo_badge\\.png");
      if (badge) return badge;
      if (percentage > 0) return Inbox.ToAbsolutePath("InboxItem/offer_badge/coins_promo_badge.xae");
    }
    const ofSku = this.envelope.GetExternalAssetForSku(eKezBundleId.Coins, ExternalAssetType.Background);
    // The envelope may name a file that isn't there; then the `_extra` picture for coins is tried
    // as the last choice.
    if (ofSku && new CFile(ofSku).IsExist()) return ofSku;
    return this.GetSkuOfferExtraImage(eKezBundleId.Coins) ?? "";
  }

  /** The first file in the folder of the offer's art whose path matches `pattern`. */
  private findArt(pattern: string): string | null {
    const folder = this.envelope.data.asset?.path;
    // An offer without an art folder gives null, as does a folder without a match, so callers can
    // fall back with `??`.
    return folder ? (CFolder.FindFilesInPath(folder, pattern)[0] ?? null) : null;
  }

  private removeRow(row: number) {
    const rewards = this.resource!.FirstLayer("rewards");
    rewards?.DeleteDboxItem(row);
    // Aligns the rows anew after the removal, so that the layout accounts for the missing one.
    rewards?.DboxAlignment();
  }
}
