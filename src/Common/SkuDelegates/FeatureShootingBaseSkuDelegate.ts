import { ShootingSkuDelegate } from "#Common/SkuDelegates/ShootingSkuDelegate";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { AnimationQueueShootingParams } from "#Common/UserInterface/AnimationQueueShootingParams";
import { flyInTurn } from "#Common/UserInterface/flyInTurn";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { showPicture } from "#CorvelFramework/GraphicsLoader/showPicture";
import { JPromise } from "#CorvelFramework/JPromise";
import { ActionEmitterMoveTo } from "#CorvelFramework/Pyro/ActionEmitterMove";
import { CPyro } from "#CorvelFramework/Pyro/CPyro";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { Vector } from "#engine";
import { CBaseShootingStrategy } from "#Features/Common/Shooting/CBaseShootingStrategy";
import {
  ShootingDeliveryType,
  ShootingMetaItemParams,
  ShootingResourceType,
} from "#Features/Common/Shooting/ShootingMetaItemParams";
import { ShootingUtils } from "#Features/Common/Shooting/ShootingUtils";

/** Replaces the delegate's own settings for one flight. */
export interface FeatureFlightParams {
  featureNode?: CNode;
  featureWidget?: CNode;
  /** The flight ends when this node is deleted; by default, when the feature is. */
  lifeTimeNode?: CNode;
  onShootingStart?: () => void;
  onShootingEnd?: () => void;
}

type Optional = FeatureFlightParams | null;

/**
 * Flies the rewards of a feature to its place in the interface. A feature passes itself to the constructor, registers
 * the delegate for its SKUs, and may change how its rewards look on the way.
 */
export class FeatureShootingBaseSkuDelegate extends ShootingSkuDelegate {
  /** The widget to which rewards fly; null stands for the feature's own. */
  widget: CNode | null = null;
  /** The current flight ends when this node is deleted. Each call of `shooting` sets it. */
  shootingSkipParent: CNode | null = null;

  constructor(readonly feature: CNode | null) {
    super();
  }

  override isSupported(): boolean {
    return true;
  }

  /** Whether the reward is a `SkuAssetResolveData`; objects of derived classes don't count. */
  isResolveDate(data: any): data is SkuAssetResolveData {
    return data?.constructor?.name === SkuAssetResolveData.name;
  }

  /** False for a `SkuAssetResolveData` that goes into the inbox or has no `skuData`: it doesn't fly to the widget. */
  isDataAllowed(data: any): boolean {
    if (!this.isResolveDate(data)) return true;
    return Boolean(data.skuData) && data.skuData!.deliveryTypeId !== ShootingDeliveryType.Inbox;
  }

  override shooting(
    data: any,
    params: ShootingMetaItemParams | null,
    startPosition: Vector,
    resourceType: number = ShootingResourceType.Pyro,
    parent: CNode | null = null,
  ): JPromise {
    if (!this.isDataAllowed(data)) return JPromise.resolve(this);
    this.shootingSkipParent = parent;
    const given = params ?? new ShootingMetaItemParams();
    switch (resourceType) {
      case ShootingResourceType.BigAnimation:
        return this.shootingBigAnimation(data, given);
      case ShootingResourceType.Player:
        return this.shootingPlayer(data, given, startPosition);
      default:
        return this.shootingPyro(data, given, startPosition);
    }
  }

  /** Flies a composition from the middle of the screen. */
  shootingBigAnimation(data: any, params: ShootingMetaItemParams, featureParams: Optional = null): JPromise {
    if (!params.playerAnimationParams) return JPromise.resolve(this);
    return this.#fly(null, featureParams, featureParams?.onShootingEnd, (place, target, end) => {
      featureParams?.onShootingStart?.();
      new CBaseShootingStrategy().execute(this.#createPlayer(data, params), place, target, end);
    });
  }

  shootingPlayer(
    data: any,
    params: ShootingMetaItemParams,
    startPosition: Vector,
    featureParams: Optional = null,
  ): JPromise {
    const { playerAnimationParams, finishDelay } = params;
    if (!playerAnimationParams) return JPromise.resolve(this);
    const { eventsName } = playerAnimationParams;
    return this.#fly(holderParamsOf(params), featureParams, featureParams?.onShootingEnd, (place, target, end) => {
      featureParams?.onShootingStart?.();
      const start = place.GetLocalFromGlobalCoord(startPosition);
      const player = this.#createPlayer(data, params).SetPosition(start);
      place.AddChild(player);
      ShootingUtils.createBaseWidgetShooting(player, start, target, end, eventsName, finishDelay);
    });
  }

  shootingPyro(
    _data: any,
    params: ShootingMetaItemParams,
    startPosition: Vector,
    featureParams: Optional = null,
  ): JPromise {
    const { pyroPath, duration, finishDelay, widgetHolderParams } = params;
    return this.#fly(holderParamsOf(params), featureParams, undefined, (place, target, end) => {
      const particles = new CPyro(pyroPath);
      place.AddChild(particles);
      particles.SetPosEmitter(particles.GetLocalFromGlobalCoord(startPosition));
      const tell = (callback = () => {}) => new CActionRunEvent(place, callback);
      const time = widgetHolderParams && widgetHolderParams.duration > 0 ? widgetHolderParams.duration : duration;
      place.AddAction(
        new CActionSequence([
          tell(featureParams?.onShootingStart),
          ActionEmitterMoveTo(particles, target, time),
          tell(featureParams?.onShootingEnd),
          new CActionWaiting(finishDelay),
          tell(end),
        ]),
      );
    });
  }

  /** Shows the icon of the reward in the flying composition. */
  fillSkuIcon(player: CAEPlayer, data: any, { playerAnimationParams }: ShootingMetaItemParams) {
    const { placeholderName = "", iconSize = "" } = playerAnimationParams ?? {};
    if (!data || !placeholderName) return;
    const path = iconSize ? data.getIconPath?.(iconSize) : data.path;
    showPicture(player.FirstLayer(placeholderName), path);
  }

  fillSkuText(player: CAEPlayer, data: any, { playerAnimationParams }: ShootingMetaItemParams) {
    const { textLabelName } = playerAnimationParams ?? {};
    if (data && textLabelName) player.FirstFontLabel(textLabelName)?.SetText(data.iconText ?? "");
  }

  #createPlayer(data: any, params: ShootingMetaItemParams): CAEPlayer {
    const player = new CAEPlayer(params.playerAnimationParams!.path);
    this.fillSkuIcon(player, data, params);
    this.fillSkuText(player, data, params);
    return player;
  }

  /**
   * Calls `start` when the interface has room for the flight. `start` moves something in `place`, which has the
   * coordinates of the container, and calls `end`. The promise settles after `end`, or when `shootingSkipParent` or the
   * `lifeTimeNode` is deleted.
   */
  #fly(
    holderParams: AnimationQueueShootingParams | null,
    featureParams: Optional,
    onEnd: (() => void) | undefined,
    start: (place: CSprite, target: Vector, end: () => void) => void,
  ): JPromise {
    const feature = featureParams?.featureNode ?? this.feature;
    const lifeTimeNode = featureParams?.lifeTimeNode ?? feature;
    if (!JPromise.isNodeValid(feature) || !JPromise.isNodeValid(lifeTimeNode)) return JPromise.resolve(this);
    const skipNode = this.shootingSkipParent;
    let hasStarted = false;
    return new JPromise(this, (resolve) => {
      const holder = new CNode();
      lifeTimeNode.AddChild(holder);
      if (JPromise.isNodeValid(skipNode)) {
        skipNode.SetOnDeleteHandler(holder, () => {
          if (this.shootingSkipParent === skipNode) this.shootingSkipParent = null;
          SAFE_DELETE_NODE(holder);
        });
      }
      flyInTurn({
        feature,
        widget: featureParams?.featureWidget ?? this.widget,
        params: holderParams,
        owner: holder,
        start: ({ _container, _pos }) => {
          hasStarted = true;
          // Other flights share the container. Deleting `place` ends this flight alone.
          const place = new CSprite();
          _container.AddChild(place);
          start(place, _pos, () => place.Delete());
          return place;
        },
        end: (isHolderThere) => {
          if (isHolderThere) SAFE_DELETE_NODE(holder);
          if (hasStarted) onEnd?.();
          resolve();
        },
      });
    });
  }
}

/** Returns the caller's parameters. By default, the flight plays over popups, and waits for its turn. */
function holderParamsOf({ widgetHolderParams }: ShootingMetaItemParams): AnimationQueueShootingParams {
  return widgetHolderParams ?? new AnimationQueueShootingParams(true, false);
}
