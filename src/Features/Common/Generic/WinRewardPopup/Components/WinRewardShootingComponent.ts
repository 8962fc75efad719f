import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { JPromise } from "#CorvelFramework/JPromise";
import { logFailure } from "#CorvelFramework/Utils/logFailure";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { RewardWithType } from "#Features/Common/Generic/GenericRewardData";
import type { RewardsContainerComponent } from "#Features/Common/Generic/WinRewardPopup/Components/RewardsContainerComponent";
import { WinRewardBaseComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WinRewardBaseComponent";
import type { WinRewardPopupCustomizeParams } from "#Features/Common/Generic/WinRewardPopup/WinRewardPopupCustomizeParams";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import { ShootingMetaItem } from "#Features/Common/Shooting/ShootingMetaItem";
import { type ShootingMetaItemParams, ShootingResourceType } from "#Features/Common/Shooting/ShootingMetaItemParams";
import { ShootingUtils } from "#Features/Common/Shooting/ShootingUtils";

/**
 * Flies the rewards of a state home, step after step: the groups that come first, then the rest. A large rest flies
 * into the inbox as one.
 */
export class WinRewardShootingComponent extends WinRewardBaseComponent {
  readonly onShootingEndEvent: JEvent;
  /** The flights of the current step, unless they go into the inbox as one. */
  shootingMetaItem: ShootingMetaItem | null = null;
  /** The steps that have not started. */
  shootingPromises: (() => JPromise)[] = [];
  /** The parent of the flight that takes many rewards into the inbox as one. */
  shootingNode: CNode | null = null;
  isSkipped = false;

  constructor(
    override readonly resource: CAEPlayer,
    readonly shootingMetaItemParams: ShootingMetaItemParams,
    readonly customizeParams: WinRewardPopupCustomizeParams["shootingParams"],
    readonly rewardsContainerComponent: RewardsContainerComponent,
  ) {
    super(resource);
    this.onShootingEndEvent = new JEvent(resource);
  }

  /** `shootingQueue` lists the SKUs of each group. `onShootingEndEvent` may be raised before this returns. */
  startShooting(
    shootingQueue: readonly (readonly number[])[],
    shootingExclude: readonly number[],
    currentStateRewards: readonly RewardWithType[],
  ) {
    const { singleShootingPath, multiShootingPath, maxSingleShootingCount } = this.customizeParams;
    this.rewardsContainerComponent.endCounts();
    if (!isThere(singleShootingPath)) return this.#finish();
    const isFlying = (skuId: number) => !shootingExclude.includes(skuId);
    const isGrouped = (skuId: number) => shootingQueue.some((group) => group.includes(skuId));
    const rest = currentStateRewards.map(({ data }) => data.skuId).filter((id) => isFlying(id) && !isGrouped(id));
    const isOne = rest.length > maxSingleShootingCount && isThere(multiShootingPath);
    this.shootingPromises = [
      ...shootingQueue.map((group) => () => this.#shootSingle(group.filter(isFlying))),
      () => (isOne ? this.#shootMultiple() : this.#shootSingle(rest)),
    ];
    this.#shootNext();
  }

  /** Ends the flights now. What is about to take off doesn't fly. */
  override skip() {
    this.isSkipped = true;
    this.shootingPromises = [];
    const flights = this.shootingMetaItem;
    this.shootingMetaItem = null;
    flights?.skip();
    this.#deleteShootingNode();
  }

  /** Starts no more flights, and reports no end. The popup credits what is about to take off: it must not fly, too. */
  override clear() {
    this.isSkipped = true;
    this.shootingPromises = [];
    this.onShootingEndEvent.RemoveAllListeners();
    this.shootingMetaItem = null;
    this.#deleteShootingNode();
  }

  #shootNext() {
    const step = this.shootingPromises.shift();
    if (!step) return this.#finish();
    const flight = step();
    flight.catch(this.resource, (failure) => logFailure("WinRewardShootingComponent", failure));
    // The next step starts also after one that has failed.
    flight.finally(this.resource, () => this.#shootNext());
  }

  #finish() {
    this.isSkipped = false;
    this.onShootingEndEvent.RunEvent();
  }

  /** Flies the rewards of these SKUs at the same time, each on its own. */
  #shootSingle(skuIds: readonly number[]): JPromise {
    const { resource, shootingMetaItemParams: params } = this;
    return new JPromise(resource, (resolve, reject) => {
      const fly = (items: RewardItem[]) => {
        if (this.isSkipped) return resolve();
        params.playerAnimationParams!.path = this.customizeParams.singleShootingPath;
        const flights = new ShootingMetaItem(resource, params);
        this.shootingMetaItem = flights;
        flights.add(items);
        flights.onShootingEnd.AddDisposableEventListener(resource, () => {
          this.shootingMetaItem = null;
          resolve();
        });
        flights.shooting(ShootingResourceType.Player);
      };
      this.rewardsContainerComponent.playSingleShootingAnimations(skuIds).then(resource, fly).catch(resource, reject);
    });
  }

  #shootMultiple(): JPromise {
    const { resource, shootingMetaItemParams: params } = this;
    return new JPromise(resource, (resolve, reject) => {
      const fly = () => {
        if (this.isSkipped) return resolve();
        params.playerAnimationParams!.path = this.customizeParams.multiShootingPath;
        const start = resource.GetGlobalFromLocalCoord(resource.GetPosition());
        const { Player } = ShootingResourceType;
        ShootingUtils.createShootingToInboxByType(params, start, Player, () => resolve(), this.#getShootingNode());
      };
      this.rewardsContainerComponent.playMultipleShootingAnimation().then(resource, fly).catch(resource, reject);
    });
  }

  #getShootingNode(): CNode {
    if (!this.shootingNode) {
      this.shootingNode = new CNode();
      CCasinoSceneManager.Get().AddChild(this.shootingNode);
    }
    return this.shootingNode;
  }

  #deleteShootingNode() {
    const node = this.shootingNode;
    this.shootingNode = null;
    SAFE_DELETE_NODE(node);
  }
}

function isThere(path: string): boolean {
  return path !== "" && new CFile(path).IsExist();
}
