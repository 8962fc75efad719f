import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionEasing } from "#CorvelFramework/Actions/CActionEasing";
import { CActionMoveBezier } from "#CorvelFramework/Actions/CActionMoveBezier";
import { CActionMoveBezierEmitter } from "#CorvelFramework/Actions/CActionMoveBezierEmitter";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import type { CNode } from "#CorvelFramework/CNode";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd } from "#CorvelFramework/GraphicsLoader/play";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { CPyro } from "#CorvelFramework/Pyro/CPyro";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { once } from "#CorvelFramework/Utils/once";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine, type Vector } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import {
  type DeliveryConfig,
  type FlightEvents,
  ShootingDeliveryType,
  type ShootingMetaItemParams,
  ShootingPlayerAnimationParams,
  ShootingResourceType,
} from "#Features/Common/Shooting/ShootingMetaItemParams";
import { timeBetween } from "#Features/Common/Shooting/timeBetween";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

type Callback = (() => void) | null;
type SkuData = { deliveryTypeId?: any } | null | undefined;

/**
 * Single reward flights: particles, a composition or a sprite that moves along a curve and then calls back. Positions
 * are global if not said otherwise. `getDeliveryType` says where a reward goes.
 */
export class ShootingUtils {
  // Flights

  /** Flies particles. Calls back once, also when they are deleted on their way. */
  static createPyroShooting(
    path: string,
    fromPosition: Vector,
    toPosition: Vector,
    duration: number,
    callback: Callback = null,
    parent: CNode | null = null,
    zOrder = -1,
  ) {
    const root = CCasinoSceneManager.Get();
    const particles = new CPyro(path);
    particles.SetAutoDelete(true);
    (parent ?? root).AddChild(particles, zOrder);
    const finish = once(callback);
    particles.SetOnDeleteHandler(root, finish);
    particles.SetPosEmitter(fromPosition);
    const middle = FeatureUtils.CalcMiddlePoint(
      root.GetLocalFromGlobalCoord(fromPosition),
      root.GetLocalFromGlobalCoord(toPosition),
      0.2,
    );
    const move = new CActionMoveBezierEmitter(particles, [fromPosition, middle, middle, toPosition], duration);
    // The particles run their own movement, so it ends when they are deleted.
    ShootingUtils._shootingByMidPositionNew(move, particles, finish);
  }

  /** Flies a composition. Calls back when it has played to its end, not when it arrives. */
  static createPlayerShooting(
    { path, eventsName }: ShootingPlayerAnimationParams,
    fromPosition: Vector,
    toPosition: Vector,
    duration = 0.4,
    callback: Callback = null,
    parent: CNode | null = null,
  ) {
    const root = CCasinoSceneManager.Get();
    const runner = parent ?? root;
    const start = root.GetLocalFromGlobalCoord(fromPosition);
    const end = root.GetLocalFromGlobalCoord(toPosition);
    const player = new CAEPlayer(path).SetPosition(start);
    runner.AddChild(player);
    if (callback) player.SetOnDeleteHandler(root, callback);
    // Without art there would be no end to wait for.
    if (player.IsEmpty()) return player.Delete();
    callAtEnd(player, () => SAFE_DELETE_NODE(player));
    const move = new CActionMoveBezier(player, curve(start, end, 0.2), timeBetween(player, eventsName) ?? duration);
    const fly = () => ShootingUtils._shootingByMidPositionNew(move, player);
    const startEvent = player.GetCompitem()?.GetAEEvent(eventsName.start);
    if (startEvent) startEvent.SetOnHandler(runner, once(fly));
    else fly();
  }

  static createSpriteShooting(
    node: CSprite,
    fromPosition: Vector,
    toPosition: Vector,
    duration: number,
    callback: Callback = null,
  ) {
    const start = node.GetLocalFromGlobalCoord(fromPosition);
    const end = node.GetLocalFromGlobalCoord(toPosition);
    ShootingUtils._shootingByMidPosition(new CActionMoveBezier(node, curve(start, end, 0.2), duration), callback);
  }

  /**
   * Flies a composition that has a parent already; positions are in the parent's coordinates. The flight begins when
   * the timeline comes to the start event. Art without that event can't fly: it is deleted, and `callback` is called.
   */
  static createBaseWidgetShooting(
    player: CAEPlayer,
    fromPosition: Vector,
    toPosition: Vector,
    callback: Callback = null,
    eventsName: FlightEvents = new ShootingPlayerAnimationParams().eventsName,
    finishDelay = 0,
    flyStartCallback: ((duration: number) => void) | null = null,
  ) {
    const finish = () => {
      SAFE_DELETE_NODE(player);
      callback?.();
    };
    const item = player.GetCompitem();
    const startEvent = item?.GetAEEvent(eventsName.start);
    if (!item || !startEvent) return finish();
    const duration = timeBetween(player, eventsName) ?? 0.4;
    const fly = () => {
      const move = new CActionMoveBezier(player, curve(fromPosition, toPosition, -0.4), duration);
      const { Cubic_EaseIn } = engine.EasingType;
      ShootingUtils._shootingByMidPositionNew(move, player.GetParent()!, finish, Cubic_EaseIn, finishDelay);
      flyStartCallback?.(duration);
    };
    startEvent.SetOnHandler(item, once(fly));
  }

  // Flights into the inbox: towards the menu button of the top panel. Without that button they fail.

  static createShootingToInboxByType(
    params: ShootingMetaItemParams,
    fromPosition: Vector,
    resourceType: number = ShootingResourceType.Pyro,
    callback: Callback = null,
    parent: CNode | null = null,
  ) {
    const button = menuButton();
    const [screenWidth, screenHeight] = button.GetScreenSize();
    const [width, height] = button.GetSize();
    const corner: Vector = [screenWidth - width / 2, screenHeight - height / 2];
    const isTurned =
      FeatureUtils.IsVertical() &&
      !params.isWasRotatedFromPortrait &&
      !CCasinoSceneManager.Get().IsLandscapeOrientation() &&
      !CCommon.UseMobileUi();
    const target = isTurned ? swapped(corner) : corner;
    const { pyroPath, playerAnimationParams, duration } = params;
    if (resourceType === ShootingResourceType.Pyro) {
      ShootingUtils.createPyroShooting(pyroPath, fromPosition, target, duration, callback, parent);
    } else if (resourceType === ShootingResourceType.Player) {
      const art = playerAnimationParams!;
      ShootingUtils.createPlayerShooting(art, fromPosition, target, duration, callback, parent);
    } else {
      // Large compositions don't fly into the inbox.
      callback?.();
    }
  }

  /** The older form of `createShootingToInboxByType`, for particles only. */
  static createShootingToInbox(path: string, fromPosition: Vector, duration: number, callback: Callback = null) {
    const button = menuButton();
    const place = button.GetGlobalFromLocalCoord(button.GetPosition());
    const target = FeatureUtils.IsVertical() ? swapped(place) : place;
    ShootingUtils.createPyroShooting(path, fromPosition, target, duration, callback);
  }

  // Steps

  /** Runs the movement as an action of `parent`, and calls back `delay` seconds after its end. */
  static _shootingByMidPositionNew(
    action: CAction,
    parent: CNode,
    callback: Callback = null,
    easingType = engine.EasingType.Quad_EaseIn,
    delay = 0,
  ) {
    const steps = new CActionSequence([new CActionEasing(action, easingType)]);
    if (delay > 0) steps.Add(new CActionWaiting(delay));
    if (callback) steps.Add(new CActionRunEvent(parent, callback));
    parent.AddAction(steps);
  }

  static _shootingByMidPosition(
    action: CAction,
    callback: Callback = null,
    easingType = engine.EasingType.Quad_EaseIn,
  ) {
    ShootingUtils._shootingByMidPositionNew(action, CCasinoSceneManager.Get(), callback, easingType);
  }

  /** The middle of the screen, in the coordinates of the node. */
  static getScreenCenterPosition(node: CSprite): Vector {
    const [width, height] = CCasinoSceneManager.Get().GetScreenSize();
    return node.GetLocalFromGlobalCoord([width / 2, height / 2]);
  }

  // Where rewards go

  /** Returns the delivery type of a SKU: the one in `shootingConfig`, or without that, the one in `skuData`. */
  static getDeliveryType(skuId: number, skuData: SkuData, shootingConfig: DeliveryConfig | null = null): number {
    if (!shootingConfig) return skuData?.deliveryTypeId || ShootingDeliveryType.Skip;
    const { Skip, Instant, Inbox } = ShootingDeliveryType;
    const listed = [Skip, Instant, Inbox].find((type) => {
      const skuIds = shootingConfig[type];
      return Array.isArray(skuIds) && skuIds.includes(skuId);
    });
    return listed ?? Number.parseInt(String(shootingConfig.default), 10);
  }

  /** Whether a delegate supports flights of the SKU; with `checkOnlyType`, also whether that is its delivery type. */
  static checkShootingSupportSkuId(
    skuId: number,
    skuData: SkuData,
    shootingConfig: DeliveryConfig | null = null,
    checkOnlyType: number = ShootingDeliveryType.Skip,
  ): boolean {
    const type = ShootingUtils.getDeliveryType(skuId, skuData, shootingConfig);
    if (checkOnlyType !== ShootingDeliveryType.Skip && type !== checkOnlyType) return false;
    const ask = () =>
      type === ShootingDeliveryType.Inbox
        ? InboxSkuDelegatesRegistry.Get().GetDelegate(skuId)?.Supports("GIFT")
        : ShootingDelegatesRegistory.Get().GetDelegate(skuId)?.isSupported();
    return Boolean(attempt(`The delegate of the SKU ${skuId} failed`, ask));
  }
}

function curve(start: Vector, end: Vector, bend: number): Vector[] {
  const middle = FeatureUtils.CalcMiddlePoint(start, end, bend);
  return [start, middle, middle, end];
}

function swapped([x, y]: Vector): Vector {
  return [y, x];
}

function menuButton(): CButton {
  const opener = CTopPanel.Get()?.GetSpritePhotoshop()?.FirstAEPlayer("ae_menu_opener");
  const button = opener?.FirstButton("btn_menu");
  if (!button) throw new Error("The top panel has no menu button");
  return button;
}
