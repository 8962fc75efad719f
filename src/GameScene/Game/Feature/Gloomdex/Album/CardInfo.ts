import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { engine } from "#engine";
import type { CardsConfig } from "#GameScene/Game/Feature/Gloomdex/Album/albumRecords";

const LINE_WIDTH = 2048;

/** The frames of the album groups, from the first one on. */
const COLOURS = ["green", "blue", "red", "violet"];
const LAST_FRAME = "gold";

/** Shows one card enlarged, with its name and its text, until the player closes it. */
export class CardInfo extends CNode {
  m_res: CAEPlayer;

  /** `albumGroup` is that of the page on which the card lies, from 1. */
  constructor(
    readonly m_gloomdexPath: string,
    cardId: string,
    config: CardsConfig | null,
    albumGroup: number,
  ) {
    super();
    this.SetName("CardInfoClass");
    this.m_res = new CAEPlayer(`${m_gloomdexPath}popups/card_details`);
    this.AddChild(this.m_res);
    this.m_res.SetOnEndPlay(this, () => this.Delete());
    this.m_res.FirstButton("btn_close")?.SetOnPressHandler(this, () => this.Close());

    const { name = "", text, rare } = config?.[cardId] ?? {};
    this.showArt(cardId, frame(albumGroup, rare));
    const centred = engine.EFontAligment.efaHorizCenter | engine.EFontAligment.efaVertCenter;
    this.m_res.FirstFontLabel("top_line_")?.SetAligment(centred).SetText(name);
    const bottom = this.m_res.FirstFontLabel("bottom_line_")?.SetAligment(centred);
    bottom?.SetLineWidth(LINE_WIDTH);
    bottom?.SetText(typeof text === "string" ? text : "");
    this.playSound("collected_card_expands.mp3");
  }

  Close() {
    this.m_res.NextLoopPoint();
    this.playSound("generic_click.mp3");
  }

  private showArt(cardId: string, name: string) {
    const art = new CAEPlayer(`${this.m_gloomdexPath}animated cards/${name}`);
    const picture = new CSprite(`${this.m_gloomdexPath}cards/card_${cardId}`);
    art.FirstLayer("card_container")?.ChangeSource(picture, engine.ETtype.ET_Sprite);
    this.m_res.FirstLayer("card_placeholder")?.ChangeSource(art, engine.ETtype.ET_AEPlayer);
  }

  private playSound(file: string) {
    PlaySound(this, `${this.m_gloomdexPath}sounds/${file}`, engine.SET_GameSound);
  }
}

function frame(albumGroup: number, rarity?: string): string {
  const colour = COLOURS[albumGroup - 1];
  return colour ? `${colour}_${rarity === "common" ? "common" : "rare"}` : LAST_FRAME;
}
