import { CUser } from "#Common/CUser";
import { ActionChangeOpacity, ActionChangeScale } from "#CorvelFramework/Actions/ActionFactories";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionSimultaneously } from "#CorvelFramework/Actions/CActionSimultaneously";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { engine } from "#engine";
import type { CGame } from "#GameScene/CGame";
import { CGameElement, type ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";
import { СParseLayerAfterEffect } from "#GameScene/Game/RollsManager/GameElement/ParseLayer/CParseLayerAfterEffect";

const FADE_TIME = 0.5;

/**
 * A mystery symbol: it lands, plays its stopping animation while the hidden symbol grows out of it, and is replaced on
 * the reel by a real symbol of that kind. If the player has switched animations off, one symbol fades into the other.
 */
export class CRevealElement extends CGameElement {
  /** The index of the hidden symbol, for the game's `GetElement`. */
  m_replaceElemetId = -1;
  /** Seconds from the start of the reveal until the hidden symbol begins to appear. */
  m_revealDelay = 0;
  /** Seconds from the start of the reveal until the hidden symbol replaces this one; 0 until known. */
  m_revealTime = 0;
  /** Seconds in which the hidden symbol grows; 0 for half of the time until it replaces this one. */
  m_revealShowTime = 0;
  /** True if the reveal starts when the symbol stops, false if it waits for all reels. */
  m_revealOnRollStop = false;
  m_game: CGame | null = null;

  constructor(arg: unknown, elementParams: ElementParams | null = null, game: CGame | null = null) {
    super(arg, elementParams);
    this.SetName("CRevealElement");
    if (elementParams) this.Init(elementParams);
    if (game) this.SetGame(game);
  }

  Init(elementParams: ElementParams) {
    const { reveal, revealDelay, revealShowTime, revealOnRollStop } = elementParams.attrs;
    this.m_replaceElemetId = (reveal ?? 0) - 1;
    if (revealDelay) this.m_revealDelay = revealDelay;
    if (revealShowTime) this.m_revealShowTime = revealShowTime;
    if (revealOnRollStop) this.m_revealOnRollStop = true;
  }

  InitAnother(another: CRevealElement): CRevealElement {
    another.m_replaceElemetId = this.m_replaceElemetId;
    another.m_revealDelay = this.m_revealDelay;
    another.m_revealTime = this.m_revealTime;
    another.m_revealShowTime = this.m_revealShowTime;
    another.m_revealOnRollStop = this.m_revealOnRollStop;
    another.m_game = this.m_game;
    return another;
  }

  SetGame(game: CGame) {
    this.m_game = game;
  }

  GetRevealTime(): number {
    return this.m_revealTime;
  }

  override GetCopy(): CRevealElement {
    return this.InitAnother(new CRevealElement(this.GetProxyCopy()));
  }

  // The steps of the symbol

  /** Doesn't call the engine's own stopping: the reveal shows the stopping look itself. */
  override StopingStart() {
    if (this.m_revealOnRollStop) this.RevealProcess();
  }

  override StartTransformationBeforeFlow(): number {
    if (!this.m_revealOnRollStop) this.RevealProcess();
    return this.GetRevealTime();
  }

  override LoadActive() {
    this.#revealed?.LoadActive();
    super.LoadActive();
  }

  override AddActiveListToLoader(): string[] {
    return this.#revealed?.AddActiveListToLoader() ?? super.AddActiveListToLoader();
  }

  // The reveal

  RevealProcess() {
    if (CUser.Get().GetIsAnimations()) this.#revealAnimated();
    else this.#fadeOut();
  }

  #revealAnimated() {
    const stopping = this.GetCurrentParseLayer(engine.NORMAL_STOPING_LAYER, engine.NORMAL_STOPING_FS_LAYER);
    stopping?.LoadAnim();
    stopping?.SetActive(true);
    this.GetParseLayer(engine.NORMAL_LAYER)?.SetActive(false);
    this.GetParseLayer(engine.NORMAL_FS_LAYER)?.SetActive(false);

    const player = stopping && СParseLayerAfterEffect.DynamicCast(stopping)?.GetSource();
    this.m_revealTime ||= player?.GetDuration() ?? 0;
    this.AddAction(ACTION_WAIT_AND_RUN_EVENT(this.m_revealTime, this, () => this.ReplaceElement()));
    if (this.m_revealDelay > 0) {
      this.AddAction(ACTION_WAIT_AND_RUN_EVENT(this.m_revealDelay, this, () => this.ShowReveal()));
    } else this.ShowReveal();
  }

  #fadeOut() {
    this.m_revealTime = 2 * FADE_TIME;
    const fade = ActionChangeOpacity(this, 1, 0, FADE_TIME);
    this.AddAction(new CActionSequence([fade, new CActionRunEvent(this, () => this.ReplaceElement())]));
  }

  /** Lets the hidden symbol grow out of this one. */
  ShowReveal() {
    const look = this.#revealed?.GetCurrentParseLayer(engine.NORMAL_LAYER, engine.NORMAL_FS_LAYER)?.GetCopy();
    if (!look) return;
    this.GetLayerArt()?.AddChild(look, 0);
    // If it were not transparent, the hidden symbol would show until the fade begins, with the next frame.
    look.SetOpacity(0).SetActive(true);
    const time = this.m_revealShowTime || (this.m_revealTime - this.m_revealDelay) / 2;
    const appear = ActionChangeOpacity(look, 0, 1, time);
    this.AddAction(new CActionSimultaneously([appear, ActionChangeScale(look, [0, 0], [1, 1], time)]));
  }

  ReplaceElement() {
    const copy = this.#revealed?.GetCopy();
    if (!copy) return;
    if (!CUser.Get().GetIsAnimations()) copy.SetOpacity(0).AddAction(ActionChangeOpacity(copy, 0, 1, FADE_TIME));
    this.m_game?.GetRollsManager()?.GetRoll(this.GetNumberOfRoll()).ReplaceElement(this, copy);
    copy.GetParseLayer(engine.ACTIVE_LAYER)?.DontDrawAfter();
  }

  /** The template of the hidden symbol. */
  get #revealed(): CGameElement | null {
    return this.m_game?.GetElement(this.m_replaceElemetId) ?? null;
  }
}
