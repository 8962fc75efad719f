import { CCommon } from "#Common/CGameCommon";
import type { PromoData } from "#Common/Promo/PromoData";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { JEvent } from "#CorvelFramework/JEvent";

/**
 * Counts down to the end of an offer. The text of the art's label says how: "[hh:mm:ss]" shows hours, minutes and
 * seconds, "[mm:ss]" only the last two of them. The label is "tlpo_timer".
 */
export class PromoOfferTimerComponent {
  readonly label: CBMFontLabel | null;
  /** The fields of the art's text, such as "hh" and "mm". */
  groups: string[] = [];
  /** What the fields show now. */
  parts: string[] = [];
  readonly onCompleteEvent: JEvent;

  constructor(
    readonly resource: CAEPlayer,
    readonly data: PromoData,
  ) {
    this.onCompleteEvent = new JEvent(resource);
    this.label = resource.FirstFontLabel(this.timerLabelName);
  }

  get timerLabelName(): string {
    return "tlpo_timer";
  }

  init() {
    const { label } = this;
    const timeToFinish = this.#timeToFinish;
    if (timeToFinish <= 0) {
      this.resource.FirstLayer(this.timerLabelName)?.SetAEUpdateAndActive(false);
      return;
    }
    if (!label) return this.subscribeWithoutUpdate();
    const template = /^\[(.+)\]$/s.exec(label.GetText());
    if (!template) return;
    this.groups = template[1]!.split(":");
    this.updateText(timeToFinish - CCommon.Get().GetServerTime());
    GlobalTimer.Get().subscribe(
      timeToFinish,
      label,
      (remaining) => this.updateText(remaining),
      () => this.onComplete(),
    );
  }

  subscribeWithoutUpdate() {
    GlobalTimer.Get().subscribe(this.#timeToFinish, this.resource, null, () => this.onComplete());
  }

  updateText(totalSeconds: number) {
    const seconds = Math.max(0, Math.round(totalSeconds));
    this.parts = [];
    this.fillPart(String(seconds % 60));
    this.fillPart(String(Math.floor((seconds % 3600) / 60)));
    this.fillPart(String(Math.floor(seconds / 3600)));
    this.label?.SetText(this.parts.join(":"));
  }

  /** Adds a unit in front of the smaller ones, if the art has a field for it. */
  fillPart(text: string) {
    const group = this.groups[this.parts.length];
    if (group !== undefined) this.parts.unshift(text.padStart(group.length, "0"));
  }

  onComplete() {
    this.onCompleteEvent.RunEvent();
  }

  get #timeToFinish(): number {
    return this.data.offerData?.timeToFinish ?? 0;
  }
}
