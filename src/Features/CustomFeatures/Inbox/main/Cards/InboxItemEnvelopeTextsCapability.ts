import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { fillBox } from "#CorvelFramework/GraphicsLoader/DBox/fillBox";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { SplitTextByLines } from "#Features/CustomFeatures/Inbox/main/Cards/SplitTextByLines";
import type { EnvelopeRecord } from "#servers/inbox";

/** The parts of each line in the art. A line keeps `TITLE` or `REGULAR`; the others are deleted. */
const TITLE = 1;
const REGULAR = 2;
const SPARE = 3;

/** The message on the card of an envelope, in up to three lines; the first may be a title. */
export class InboxItemEnvelopeTextsCapability extends InboxItemCapability {
  override Init(): boolean {
    const box = this.GetMessageLayer();
    if (!box || !this.envelope.data) return false;
    const description: EnvelopeRecord = this.envelope.m_desc;
    description.message = this.GetMessageText(description.message);
    const { message } = this.envelope;
    const { retentionMessage } = description;
    if (retentionMessage) this.showWithTitle(box, retentionMessage, message);
    else if (message) this.show(box, message);
    box.DboxAlignment();
    return true;
  }

  /** The box with the lines. */
  GetMessageLayer(): AELayer | null {
    return this.messageLayer("msg");
  }

  GetMessageText(message: string | undefined): string | undefined {
    return message;
  }

  protected messageLayer(name: string): AELayer | null {
    const layer = this.resource?.FirstLayer(name) ?? null;
    layer?.CreateSource();
    return layer;
  }

  private show(box: AELayer, message: string) {
    const lines = split(box, "reg", message, box.GetSize()[0], 3);
    fillBox(box, lines.length, (item, index) => writeRegular(item, lines[index]!));
  }

  private showWithTitle(box: AELayer, title: string, message: string | undefined) {
    const width = box.GetSize()[0];
    for (const line of split(box, "reg", message, width, 2)) writeRegular(box.CreateDboxItemCopy(1)!, line);
    const first = box.FirstLayer("line");
    if (!first) return;
    first.DeleteDboxItem(REGULAR);
    first.DeleteDboxItem(SPARE);
    const [scale] = first.FirstLayer("title")?.GetScale() ?? [1];
    const [text = ""] = split(first, "title", title, width / scale, 1);
    labelIn(first, "title")?.SetText(text);
    first.DboxAlignment();
  }
}

function labelIn(layer: AELayer, name: string): CBMFontLabel | null {
  const text = layer.FirstLayer(name);
  return text && AELayerSource.GetBMFontLabel(text);
}

/** The lines of a text, measured in the font of the first label with the given name. */
function split(layer: AELayer, name: string, text: string | undefined, width: number, count: number): string[] {
  const label = labelIn(layer, name);
  return label ? SplitTextByLines(label, text, width, count) : [];
}

function writeRegular(item: AELayer, text: string) {
  item.DeleteDboxItem(TITLE);
  item.DeleteDboxItem(SPARE);
  labelIn(item, "reg")?.SetText(text);
  item.DboxAlignment();
}
