import { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd } from "#CorvelFramework/GraphicsLoader/play";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { engine } from "#engine";
import type { IGloomdexBase } from "#GameScene/Game/Feature/Albums/IGloomdexBase";

const GROUPS = [1, 2, 3, 4, 5];
/** Reported when the player closes the navigator without a choice. */
const NO_GROUP = -1;

type GroupCallback = (group: number) => void;

/** Lets the player choose a group of pages. Reports the choice at once, and again when the navigator has closed. */
export class GloomdexAlbumNavigator extends CNode {
  m_onPressCallback: GroupCallback | null = null;
  m_onEndCallback: GroupCallback | null = null;
  m_res: CAEPlayer;

  constructor(
    readonly m_gloomdexPath: string,
    albumGroup: number,
    readonly m_game: IGloomdexBase,
  ) {
    super();
    this.m_res = new CAEPlayer(`${m_gloomdexPath}/popups/album_popup.xae`);
    this.AddChild(this.m_res);
    this.#playClick(this);
    this.m_res.FirstButton("btn_close")?.SetOnPressHandler(this, () => this.Close());
    this.#highlight(albumGroup);
    for (const group of GROUPS) {
      this.m_res.FirstButton(`btn_${group}`)?.SetOnPressHandler(this, () => this.OnButtonPressed(group));
    }
    this.FitToScreen();
  }

  AddOnPressHandler(callback: GroupCallback) {
    this.m_onPressCallback = callback;
  }

  AddOnEndHandler(callback: GroupCallback) {
    this.m_onEndCallback = callback;
  }

  Close() {
    this.OnButtonPressed(NO_GROUP);
  }

  /** Only the first press counts: the navigator takes no touches from then on. */
  OnButtonPressed(group: number) {
    if (!this.m_res.GetIsTouchesOn()) return;
    this.m_res.SetIsTouchesOn(false);
    // The sound must outlive the navigator.
    this.#playClick(this.m_game);
    this.m_res.NextLoopPoint();
    this.m_onPressCallback?.(group);
    this.#highlight(group);
    callAtEnd(this.m_res, () => this.m_onEndCallback?.(group));
  }

  protected FitToScreen() {
    if (!this.m_game.m_isVertical || !engine.WINDOWS) return;
    this.m_res.SetScale(this.m_game.GetProportionalScale().map((scale) => 0.85 * scale));
  }

  #highlight(albumGroup: number) {
    for (const group of GROUPS) {
      this.m_res.FirstLayer(`highlight_btn_${group}`)?.SetAEUpdateAndActive(group === albumGroup);
    }
  }

  #playClick(parent: CNode) {
    PlaySound(parent, `${this.m_gloomdexPath}sounds/generic_click.mp3`, engine.SET_GameSound);
  }
}
