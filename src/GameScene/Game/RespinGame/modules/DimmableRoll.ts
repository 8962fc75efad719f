import { CCommon } from "#Common/CGameCommon";
import { ActionChangeOpacityTo } from "#CorvelFramework/Actions/ActionFactories";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import type { CSprite } from "#CorvelFramework/CSprite";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { CGame } from "#GameScene/CGame";
import { CRoll } from "#GameScene/Game/RollsManager/CRoll";

const OVERLAY_INDEX = 10;

/** A reel that can darken: a black overlay fades in over its symbols. The respin bonus dims all reels while it runs. */
export class CDimmableRoll extends CRoll {
  /** The number of the reel's layer that serves as the overlay. */
  m_dimIndexLayer = 0;
  /** The layer of the skin after which the overlay is drawn, if `Dim` gets `useDimLayer`. */
  m_dimLayer: CSprite | null = null;
  m_alreadyDimmed = false;
  m_useDimLayer = false;
  m_changeOpacityTo = 0.5;
  /** Seconds of the fade. */
  m_changeSpeed = 0.7;
  m_configFile?: object;
  #fade: CAction | null = null;

  constructor(index: number, game: CGame | null = null) {
    super(index);
    if (!game) return;
    this.m_dimLayer = game.GetSkin().FirstSprite("DIM_LAYER");
    this.m_configFile = game.GetConfigFile();
    const read = (path: string) => CCommon.GetValueByPath(this.m_configFile, path);
    this.m_changeOpacityTo = read("respin,change_opacity_to") || this.m_changeOpacityTo;
    this.m_changeSpeed = read("respin,change_speed") || this.m_changeSpeed;
  }

  Dim(indexLayer = 0, useDimLayer = false) {
    if (this.m_alreadyDimmed) this.Undim();
    this.m_dimIndexLayer = indexLayer || OVERLAY_INDEX;
    const overlay = this.#overlay;
    if (this.m_dimLayer && useDimLayer) {
      overlay.DrawAfter(this.m_dimLayer);
      this.m_useDimLayer = true;
    }
    overlay.SetAnchorPoint([0.5, 0.5]).SetColor([0, 0, 0]).SetOpacity(0).SetSize(this.GetSize());
    this.#fade = ActionChangeOpacityTo(overlay, this.m_changeOpacityTo, this.m_changeSpeed);
    this.AddAction(this.#fade);
    this.m_alreadyDimmed = true;
  }

  Undim() {
    // A fade that still runs would darken the reel again.
    SAFE_DELETE_NODE(this.#fade);
    const overlay = this.#overlay;
    if (this.m_dimLayer && this.m_useDimLayer) {
      overlay.DontDrawAfter();
      this.m_useDimLayer = false;
    }
    overlay.SetOpacity(0);
    this.m_alreadyDimmed = false;
  }

  get #overlay(): CSprite {
    return this.GetDrawAfterLayer(this.m_dimIndexLayer)!;
  }
}
