import type { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import type { CRespinGame } from "#GameScene/Game/RespinGame/RespinGame";
import { CGameElement, type ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** Where a look of a symbol was drawn when the symbol was made: after the layer `m_layerName`, at `m_index`. */
export class CIndexDraw {
  constructor(
    public m_index: number,
    public m_layerName: string,
  ) {}
}

/**
 * A symbol of the respin bonus: it has a value, which its art shows, and stays on the reels until the bonus pays it. A
 * game makes it in its `CreateElement` for the kinds that take part. A subclass makes its copies itself, in `GetCopy`.
 * The label "num_count" in the art of each look shows the value.
 */
export class CRespinElementBase extends CGameElement {
  m_respinGame: CRespinGame | null;
  /** The value, in total bets. */
  m_rate = 0;
  /** Whether the value holds for one spin only. */
  m_updateRateEverySpin: boolean;
  m_game: CGame | null;
  /** Where the looks were drawn when the symbol was made, by name. Looks drawn in the symbol itself have no entry. */
  readonly m_origLayers = new Map<string, CIndexDraw>();
  m_numLabel: CSmoothNumChangeLabel | null;

  constructor(
    arg: unknown,
    elementParams: ElementParams | null = null,
    updateRateEverySpin = false,
    respinGame: CRespinGame | null = null,
  ) {
    super(arg, elementParams);
    this.m_respinGame = respinGame;
    this.m_updateRateEverySpin = updateRateEverySpin;
    this.m_game = CGame.Get();
    this.SetName("CRespinElementBase");
    for (const name of [engine.NORMAL_LAYER, engine.NORMAL_STOPING_LAYER]) this.#noteDrawing(name);
    this.m_numLabel = this.#labelOf(engine.NORMAL_LAYER);
    this.m_numLabel?.SetPrefix("");
  }

  override GetCopy(): CRespinElementBase {
    const { m_elementParams, m_updateRateEverySpin, m_respinGame } = this;
    const copy = new CRespinElementBase(this.GetProxyCopy(), m_elementParams, m_updateRateEverySpin, m_respinGame);
    copy.SetRate(this.m_rate);
    return copy;
  }

  // The value

  SetRate(rate: number) {
    this.m_rate = Math.max(0, rate || 0);
  }

  GetCreditValue(): number {
    return (this.m_game?.GetTotalBet() ?? 0) * this.m_rate;
  }

  /** Writes the value on one of the looks; without a value, the label is blank. */
  UpdateText(layerName: string) {
    const label = layerName === engine.NORMAL_LAYER ? this.m_numLabel : this.#labelOf(layerName);
    const value = this.GetCreditValue();
    if (value > 0) label?.SetNum(value);
    else label?.SetText("");
  }

  UpdateNormalLabel() {
    this.UpdateText(engine.NORMAL_LAYER);
  }

  // The steps of the symbol

  override SetRoll(indexRoll: number) {
    this.m_isHideBelowSkin = this.#isBonusRunning;
    super.SetRoll(indexRoll);
    this.UpdateNormalLabel();
  }

  override StopingStart() {
    super.StopingStart();
    this.UpdateText(engine.NORMAL_STOPING_LAYER);
    this.UpdateNormalLabel();
    if (!this.#isBonusRunning || !this.m_game) return;
    PlaySound(this.m_game, this.m_game.GetFullAudioPath("respin/respin_symbol_lands.mp3"), engine.SET_GameSound);
  }

  override EndStoppingAnim() {
    super.EndStoppingAnim();
    if (this.m_updateRateEverySpin) this.UpdateNormalLabel();
  }

  override SetActiveState() {
    super.SetActiveState();
    this.UpdateText(engine.ACTIVE_LAYER);
  }

  override ResetVisibility() {
    super.ResetVisibility();
    if (this.m_updateRateEverySpin) this.m_rate = 0;
    if (this.#isBonusRunning) return;
    for (const name of [engine.NORMAL_LAYER, engine.NORMAL_STOPING_LAYER]) this.#restoreDrawing(name);
  }

  get #isBonusRunning(): boolean {
    return this.m_respinGame?.IsInProgress() ?? false;
  }

  #labelOf(layerName: string): CSmoothNumChangeLabel | null {
    const label = this.GetParseLayerAE(layerName)?.GetSource()?.FirstNumLabel("num_count") ?? null;
    return label?.SetSuffix(true).SetShowPoints(true) ?? null;
  }

  // The order of drawing, which the bonus may change

  #noteDrawing(name: string) {
    const layer = this.GetParseLayer(name);
    if (!layer) return;
    const drawing = new CIndexDraw(layer.GetIndexDraw(), layer.GetLayerNameDrawAfter());
    if (drawing.m_layerName || drawing.m_index > 0) this.m_origLayers.set(name, drawing);
  }

  #restoreDrawing(name: string) {
    const layer = this.GetParseLayer(name);
    if (!layer) return;
    const drawing = this.m_origLayers.get(name);
    if (drawing) {
      layer.SetIndexDraw(drawing.m_index);
      layer.SetLayerDrawAfter(drawing.m_layerName);
    } else {
      layer.SetLayerDrawAfter("");
      layer.SetIndexDraw(0);
      layer.DontDrawAfter();
    }
  }
}
