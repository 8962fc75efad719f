import type { CardsConfig } from "#GameScene/Game/Feature/Albums/albumRecords";
import { CardDetails } from "#GameScene/Game/Feature/Albums/CardDetails";

const LINE_WIDTH = 2048;

/** The colours of the card frames in the first four groups of pages. */
const COLOURS = ["green", "blue", "red", "violet"];
const LAST_FRAME = "gold";

/** Shows one card enlarged, with its name and a text. */
export class CardInfo extends CardDetails {
  /** `albumGroup` is the group of pages in which the card lies, counted from 1. */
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
