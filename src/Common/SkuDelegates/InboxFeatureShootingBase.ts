/*
 * Moves a particle emitter from `m_from` to the place that `flyInTurn` hands out, and keeps the
 * widget untouchable on the way. `Run` leaves the start of the flight to `flyInTurn` and resolves
 * its promise only from the `end` callback. `#fly` then builds the particles and queues the whole
 * flight as one action sequence on this node. `m_from` is read when the flight starts, so a
 * subclass has to set it before it calls `super.Run`.
 */
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { InboxShooting, type InboxShootingParams } from "#Common/SkuDelegates/InboxShooting";
import { AnimationQueueShootingParams } from "#Common/UserInterface/AnimationQueueShootingParams";
import type { CShootingCallback } from "#Common/UserInterface/CShootingCallback";
import { flyInTurn } from "#Common/UserInterface/flyInTurn";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import type { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { ActionEmitterMoveTo } from "#CorvelFramework/Pyro/ActionEmitterMove";
import { CPyro } from "#CorvelFramework/Pyro/CPyro";
import { CastToSprite } from "#CorvelFramework/Utils/CastTo";
import { Holds } from "#CorvelFramework/Utils/Holds";
import type { Vector } from "#engine";

export const INBOX_FLIGHT_TIME = 0.5;
export const INBOX_FLIGHT_FINISH_DELAY = 1;
export const INBOX_FLIGHT_PARTICLES = "Data/Graphics/PopUps/Gifts/Inbox/magic.pyro";

/** Particles from the inbox to the place of a feature in the interface. */
export class InboxFeatureShootingBase extends InboxShooting {
  /** The global position at which the flight starts; subclasses set it before the flight. */
  m_from: Vector | [] = [];

  constructor(
    readonly m_shootingTime = INBOX_FLIGHT_TIME,
    /** Seconds between the arrival of the particles and the end of the flight. */
    readonly m_finishDelay = INBOX_FLIGHT_FINISH_DELAY,
    readonly m_pyroPath = INBOX_FLIGHT_PARTICLES,
  ) {
    super();
  }

  override Run(params: InboxShootingParams): JPromise {
    const { inbox, widgetView, featureNode } = params;
    // Without an inbox or a widget the promise resolves at once, and no turn is requested.
    if (!inbox || !widgetView) return JPromise.resolve(this);
    return new JPromise(this, (resolve) =>
      flyInTurn({
        feature: featureNode,
        params: new AnimationQueueShootingParams(true, false),
        owner: this,
        start: (item) => this.#fly(item, params, widgetView),
        end: () => resolve(),
      }),
    );
  }

  #fly({ _container, _pos }: CShootingCallback, params: InboxShootingParams, widget: CNode): CNode {
    const particles = new CPyro(this.m_pyroPath);
    CCasinoSceneManager.Get().AddChild(particles);
    _container.AddChild(this);
    // `_pos` is read in the coordinates of the container's parent if that is a sprite, otherwise
    // in those of the container. It goes through global coordinates because the particles hang
    // elsewhere, on the scene manager.
    const around = CastToSprite(_container.GetParent()) ?? _container;
    const target = particles.GetLocalFromGlobalCoord(around.GetGlobalFromLocalCoord(_pos));
    particles.SetPosEmitter(particles.GetLocalFromGlobalCoord(this.m_from));
    const touches = new Holds((isHeld) => {
      // The widget may be deleted during the flight; without a `proxy` there is nothing left to
      // switch.
      if (widget.proxy) widget.SetIsTouchesOn(!isHeld);
    });
    let giveBackTouches = () => {};
    const leave = () => {
      params.onEmitterStartedMove?.();
      // The hold is taken in the name of the particles, so touches come back even if these are
      // deleted before `arrive` runs.
      giveBackTouches = touches.take(particles);
    };
    const arrive = () => {
      params.onEmitterFinishedMove?.();
      giveBackTouches();
    };
    // With the default times, `leave` runs at 0 s, `arrive` at 0.5 s, and the particles are
    // deleted at 1.5 s. Touches thus return a second before the flight is over.
    this.AddAction(
      new CActionSequence([
        new CActionRunEvent(this, leave),
        ActionEmitterMoveTo(particles, target, this.m_shootingTime),
        new CActionRunEvent(this, arrive),
        new CActionWaiting(this.m_finishDelay),
        new CActionRunEvent(this, () => particles.Delete()),
      ]),
    );
    return particles;
  }
}
