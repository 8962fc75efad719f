import type { CardsConfig } from "#GameScene/Game/Feature/Albums/albumRecords";
import { CardDetails } from "#GameScene/Game/Feature/Albums/CardDetails";

const LINE_WIDTH = 2048;

/** The frames of the album groups, from the first one on. */
const COLOURS = ["green", "blue", "red", "violet"];
const LAST_FRAME = "gold";

/** The details of a card, with a text. */
export class CardInfo extends CardDetails {
  /** `albumGroup` is that of the page on which the card lies, from 1. */
  constructor(
    readonly m_gloomdexPath: string,
    cardId: string,
    config: CardsConfig | null,
    albumGroup: number,
  ) {
    const { name = "", text, rare } = config?.[cardId] ?? {};
    super(m_gloomdexPath, `card_${cardId}`, frame(albumGroup, rare), name);
    this.SetName("CardInfoClass");
    const bottom = this.CentredLabel("bottom_line_");
    bottom?.SetLineWidth(LINE_WIDTH);
    bottom?.SetText(typeof text === "string" ? text : "");
  }
}

function frame(albumGroup: number, rarity?: string): string {
  const colour = COLOURS[albumGroup - 1];
  return colour ? `${colour}_${rarity === "common" ? "common" : "rare"}` : LAST_FRAME;
}
