import { CCasinoSceneManager } from "#CasinoSceneManager";
import { PlayerBalance } from "#Common/PlayerBalance";
import { CURRENCY_ID_COINS, CURRENCY_ID_CRYSTALS, CURRENCY_ID_FREE } from "#Common/Purchases/CurrencyIds";
import { endConfirmationWith } from "#Common/Purchases/confirmationEnd";
import type { PurchaseAdditionalAssets } from "#Common/Purchases/PurchaseAdditional";
import { type BoughtOption, type RewardRecord, recordsOf } from "#Common/Purchases/rewardRecords";
import { RunFlowQueue } from "#Common/RunFlow/RunFlowQueue";
import type { CNode } from "#CorvelFramework/CNode";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import { maskSecrets } from "#CorvelFramework/Utils/maskSecrets";
import { recordsIn } from "#CorvelFramework/Utils/records";
import { engine } from "#engine";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { endWithoutPopup } from "#Features/Common/Purchase/closingSteps";
import { PurchaseConfirmationFreePopup } from "#Features/Common/Purchase/PurchaseConfirmationFreePopup";
import { PurchaseConfirmationSuccessfulPopup } from "#Features/Common/Purchase/PurchaseConfirmationSuccessfulPopup";
import { PurchaseConfirmationUtils } from "#Features/Common/Purchase/PurchaseConfirmationUtils";
import type { RewardPopup } from "#Features/Common/RewardPopup/RewardPopup";
import { creditRewards } from "#Features/Common/Shooting/creditRewards";
import type { SkuDetail } from "#servers/purchases";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    purchaseConfirmationManager?: PurchaseConfirmationManager;
  }
}

type PopupFactory = (
  rewards: RewardRecord[],
  offer: BoughtOption,
  skuDetails: SkuDetail[],
  additionalAssets?: PurchaseAdditionalAssets,
) => RewardPopup;

/** Returns whether a reward is shown, and may change its record. For a `SkuDetail`, it gets only the SKU. */
export type RewardPredicate = (skuId: number, reward?: RewardRecord) => boolean;

interface RewardsFilter {
  owner: CNode;
  optionId: number;
  isVisible: RewardPredicate;
}

/**
 * Shows the player what a purchase brought. Screens that confirm by themselves call it with records; the engine calls
 * the static operations with texts, also for purchases without a popup, whose rewards go straight to `RunFlowQueue`.
 */
export class PurchaseConfirmationManager {
  /** By the currency of the option. There is no popup for other currencies. */
  readonly popups = new Map<number, PopupFactory>([
    [
      CURRENCY_ID_FREE,
      (rewards, _offer, details, assets) => new PurchaseConfirmationFreePopup(rewards, details, null, assets),
    ],
    [CURRENCY_ID_COINS, (...args) => new PurchaseConfirmationSuccessfulPopup(...args)],
    [CURRENCY_ID_CRYSTALS, (...args) => new PurchaseConfirmationSuccessfulPopup(...args)],
  ]);
  rewardsFilter: RewardsFilter | null = null;

  static Get(): PurchaseConfirmationManager {
    return keptInstance("purchaseConfirmationManager", PurchaseConfirmationManager);
  }

  // Called by the engine

  static ShowPurchaseConfirmationPopup(offerStr: string, skuDetailsStr?: string): boolean {
    const offer: BoughtOption = JSON.parse(offerStr);
    const details = readDetails(skuDetailsStr);
    if (PurchaseConfirmationManager.Get().ShowPurchaseConfirmationPopup(offer, details)) return true;
    // A purchase without a popup is ended by its screen. After a payment that was held up, there is no screen any more.
    if (FeaturesMMTools.Get().isPaymentRestored) endWithoutPopup(grantedRewards(offer, details), details);
    return false;
  }

  static isRunFlowAfterPurchaseAvailableInternal(): boolean {
    return RunFlowQueue.isAvailable;
  }

  /** Starts what follows on a purchase that no popup confirms. */
  static runAfterPurchaseFlowInternal(offerStr: string, skuDetailsStr?: string) {
    if (!RunFlowQueue.isAvailable) return;
    try {
      RunFlowQueue.add(grantedRewards(JSON.parse(offerStr), readDetails(skuDetailsStr)));
      RunFlowQueue.run();
    } catch {
      engine.LOG(
        `PurchaseConfirmationManager runAfterPurchaseFlowInternal error parse offer = ${maskSecrets(offerStr)}`,
      );
    }
  }

  // Called by screens

  /** Returns whether there is a popup for the option's currency. */
  ShowPurchaseConfirmationPopup(
    offer: BoughtOption,
    skuDetails: readonly SkuDetail[] | null = [],
    additionalAssets?: PurchaseAdditionalAssets,
  ): boolean {
    const create = this.popups.get(offer.currencyId);
    if (!create) return false;
    const isVisible = this.takeFilter(offer);
    const rewards = rewardsOf(offer, isVisible);
    const details = skuDetails ?? [];
    const visibleDetails = details.filter(({ skuId }) => !isVisible || isVisible(skuId));
    const popup = create(rewards, offer, visibleDetails, additionalAssets);
    // Rewards that the filter hides, such as free spins, still have to begin when the popup closes.
    if (isVisible) popup.everythingBought = { _data: grantedRewards(offer, details), skuDetails: details };
    endConfirmationWith(popup);
    CCasinoSceneManager.Get().AddPopUp(
      popup,
      engine.State_to_Pause,
      engine.eDisplayPriority_Replace,
      engine.POPUP_LEVEL__EXTRAHI,
    );
    return true;
  }

  /** Ends a purchase in a currency without a popup, for the screen that sold it: credits the coins, which don't fly. */
  skipConfirmation(offer: BoughtOption, skuDetails: readonly SkuDetail[]) {
    creditRewards(new PlayerBalance(), grantedRewards(offer, skuDetails, this.takeFilter(offer)));
    endWithoutPopup(grantedRewards(offer, skuDetails), skuDetails);
  }

  /** Chooses what the next popup for that option shows. There is one filter at a time. */
  setRewardsFilter(owner: CNode, optionId: number, isVisible: RewardPredicate) {
    this.rewardsFilter = { owner, optionId, isVisible };
  }

  clearRewardsFilter(owner: CNode) {
    if (this.rewardsFilter?.owner === owner) this.rewardsFilter = null;
  }

  private takeFilter({ optionId }: BoughtOption): RewardPredicate | undefined {
    const filter = this.rewardsFilter;
    if (!filter || filter.optionId !== optionId) return;
    this.rewardsFilter = null;
    return filter.isVisible;
  }
}

/** Copies of the rewards: the option may be bought again. */
function rewardsOf({ bundle }: BoughtOption, isVisible: RewardPredicate = () => true): RewardRecord[] {
  const records: RewardRecord[] = JSON.parse(JSON.stringify(recordsOf(bundle)));
  return records.filter((reward) => isVisible(reward.skuId, reward));
}

/** The rewards of an option that the player got. */
function grantedRewards(offer: BoughtOption, skuDetails: readonly SkuDetail[], isVisible?: RewardPredicate) {
  return PurchaseConfirmationUtils.filterRewardByBundle(rewardsOf(offer, isVisible), skuDetails);
}

function readDetails(text: string | undefined): SkuDetail[] {
  return recordsIn(text ? JSON.parse(text) : null);
}

publish("PurchaseConfirmationManager", PurchaseConfirmationManager);
