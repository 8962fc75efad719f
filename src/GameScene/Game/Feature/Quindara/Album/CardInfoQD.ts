import type { CardEntry } from "#GameScene/Game/Feature/Albums/albumRecords";
import { CardDetails } from "#GameScene/Game/Feature/Albums/CardDetails";

/** Shows one card of the second album enlarged, in the frame of its rarity. */
export class CardInfoQD extends CardDetails {
  constructor(
    readonly m_rootPath: string,
    cardId: string,
    { name, type = "" }: CardEntry,
  ) {
    super(m_rootPath, `card_${cardId}_HD`, type, name);
    this.SetName("CardInfoQD");
  }
}
