import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { IsPlatformVip } from "#Common/Utils/IsPlatformVip";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { fillBox } from "#CorvelFramework/GraphicsLoader/DBox/fillBox";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { JPromise } from "#CorvelFramework/JPromise";
import { highlightReward } from "#Features/Common/Generic/Components/highlightReward";
import { RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import type { RewardWithType } from "#Features/Common/Generic/GenericRewardData";
import { WinRewardBaseComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WinRewardBaseComponent";
import type { WinRewardPopupCustomizeParams } from "#Features/Common/Generic/WinRewardPopup/WinRewardPopupCustomizeParams";
import { RewardCreatorInstance } from "#Features/Common/MetaItem/RewardCreator";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";

/** The numbers of the items in the art's layout box: a block for the coins, and a line of cells that is copied. */
const COINS = 1;
const LINE = 2;

/** Shows rewards in a grid that scrolls, the coins apart, and plays the animations with which they leave it. */
export class RewardsContainerComponent extends WinRewardBaseComponent {
  readonly dBoxContainer: AELayer;
  /** Null when there are no coins, or when they are a cell like any other. */
  playerCoins: CAEPlayer | null = null;
  /** The coins, then the cells in their order. */
  rewardsItem: RewardItem[] = [];

  constructor(
    override readonly resource: CAEPlayer,
    /** Loses the coins when `init` shows them in a block of their own. */
    public rewardsData: RewardWithType[],
    /** Rewards of another type than this are marked. */
    public currentState: RewardType,
    readonly customizeParams: WinRewardPopupCustomizeParams["rewardsParams"],
  ) {
    super(resource);
    this.dBoxContainer = resource.FirstLayer(customizeParams.dboxContainerName)!;
  }

  get isPlatformVip(): boolean {
    return IsPlatformVip();
  }

  override init() {
    this.#fillCoins();
    this.#fillLines();
    this.dBoxContainer.DboxAlignment();
    this.resource.FirstScrollLayer(this.customizeParams.scrollLayerName)?.SetScrollAreaRelPosition([0, 1]);
  }

  addMetaItem(player: CAEPlayer, data: SkuAssetResolveData, useAlternativeText = false) {
    const item = this.createRewardItem(data);
    item.init(player, data, this.customizeParams.automationRewardsName, null, useAlternativeText);
    this.rewardsItem.push(item);
  }

  createRewardItem(data: SkuAssetResolveData): RewardItem {
    return RewardCreatorInstance.create(data);
  }

  getRewardItems(): RewardItem[] {
    return this.rewardsItem;
  }

  // Collecting the rewards

  /** Plays `collectBPName` of the items of these SKUs. The promise is fulfilled with them when they are to fly. */
  playSingleShootingAnimations(skuIds: readonly number[]): JPromise<RewardItem[]> {
    const { collectBPName } = this.customizeParams;
    const items = this.rewardsItem.filter(({ data }) => skuIds.includes(data!.skuId));
    // Hidden items, and players without `collectBPName`, never reach the event for which `#takeOff` waits.
    const players = items
      .filter((item) => !item.isHidded)
      .map((item) => item.resource as CAEPlayer)
      .filter((player) => player.GetLoopPointByName(collectBPName));
    for (const item of items) item.hide(collectBPName);
    return this.#takeOff(players, items);
  }

  /** Plays `collectBPName` of the whole grid. The promise is fulfilled when the rewards are to fly. */
  playMultipleShootingAnimation(): JPromise {
    play(this.resource, this.customizeParams.collectBPName);
    return this.#takeOff([this.resource]);
  }

  moveScrollUp() {
    const { scrollLayerName, scrollUpTime } = this.customizeParams;
    this.resource.FirstScrollLayer(scrollLayerName)?.MoveScrollAreaToRelPosition([0, 1], scrollUpTime);
  }

  /** Lets the shown amount of a reward count to `amount` within `time` seconds. */
  updateReward(skuId: number, amount: number, time = 1) {
    this.moveScrollUp();
    const item = this.rewardsItem.find(({ data }) => data!.skuId === skuId);
    if (!item) return;
    item.updateItemText(amount, time, () => this.alignment());
    // Changes the record, too: labels that count by themselves don't.
    item.data!.amount = amount;
  }

  /** Lets amounts that still count jump to their end. */
  endCounts() {
    for (const { shownAmountCount } of this.rewardsItem) shownAmountCount.end();
  }

  alignment() {
    this.resource.FirstLayer(this.customizeParams.coinsDboxName)?.DboxAlignment();
    this.dBoxContainer.DboxAlignment();
  }

  #fillCoins() {
    const isCoins = ({ data }: RewardWithType) => data.skuId === eKezBundleId.Coins;
    const coins = this.rewardsData.find(isCoins);
    if (!coins) return this.dBoxContainer.DeleteDboxItem(COINS);
    this.playerCoins = this.resource.FirstAEPlayer(this.customizeParams.coinsPlayerName);
    if (!this.playerCoins) return;
    this.addMetaItem(this.playerCoins, coins.data, true);
    this.#highlightCoins(coins.type);
    this.rewardsData = this.rewardsData.filter((reward) => !isCoins(reward));
  }

  #highlightCoins(type: RewardType) {
    const { autoHighlightCoinsWithVIPPlatform, coinsDboxName } = this.customizeParams;
    if (autoHighlightCoinsWithVIPPlatform && this.isPlatformVip && this.currentState === RewardType.Regular) {
      this.currentState = RewardType.VIP;
    }
    const box = this.resource.FirstLayer(coinsDboxName);
    if (type !== this.currentState && box?.IsSupportedState(type)) box.ActivateState(type);
    box?.DboxAlignment();
  }

  #fillLines() {
    const { countInRow, dboxRowName, dboxItemName } = this.customizeParams;
    const { dBoxContainer, rewardsData } = this;
    if (!rewardsData.length) return dBoxContainer.DeleteDboxItem(LINE);
    for (let first = 0; first < rewardsData.length; first += countInRow) {
      const rewards = rewardsData.slice(first, first + countInRow);
      const cells = dBoxContainer.CreateDboxItemCopy(LINE)!.FirstLayer(dboxRowName)!;
      fillBox(cells, rewards.length, (cell, index) =>
        this.#fillCell(AELayerSource.GetAEPlayer(cell.FirstLayer(dboxItemName)!)!, rewards[index]!),
      );
    }
    dBoxContainer.SetVisibleDboxItem(LINE, false);
  }

  #fillCell(player: CAEPlayer, { data, type }: RewardWithType) {
    const { itemName, itemCoinsBPName, itemBPLength, itemResizeName } = this.customizeParams;
    const size = this.playerCoins ? itemCoinsBPName : String(Math.min(this.rewardsData.length, itemBPLength));
    player.FirstAEPlayer(itemName)?.SetLoopPointByName(size, true);
    if (type !== this.currentState) highlightReward(player, itemResizeName, type);
    this.addMetaItem(player, data);
  }

  /** Waits until the last player that has the event `startShootEventName` reaches it. */
  #takeOff<T>(players: CAEPlayer[], result?: T): JPromise<T> {
    const { startShootEventName } = this.customizeParams;
    const events = players.map((player) => player.GetCompitem()?.GetAEEvent(startShootEventName)).filter(Boolean);
    return new JPromise(this.resource, (resolve) => {
      const last = events.at(-1);
      if (last) last.SetOnHandler(this.resource, () => resolve(result));
      else resolve(result);
    });
  }
}
