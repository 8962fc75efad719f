import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import type { InfoScreenDotsParams } from "#Features/Common/Generic/InfoScreenPopup/InfoScreenCustomizeParams";

/** The row of dots below the pages of an information popup, one for each page. */
export class InfoScreenDotsController {
  readonly dBoxLayer: AELayer | null;
  dots: CAEPlayer[] = [];
  /** For each dot, whether it shows as the current one. */
  states: boolean[] = [];
  activeIndex = -1;
  /** Raised with the index of a pressed dot that isn't the current one. */
  readonly onItemPressed: JEvent;

  constructor(
    readonly resource: CAEPlayer,
    readonly params: InfoScreenDotsParams,
  ) {
    this.dBoxLayer = resource.FirstLayer(params.dboxContainerName);
    this.onItemPressed = new JEvent(resource);
  }

  enable(active: boolean) {
    this.dBoxLayer?.SetAEUpdateAndActive(active);
  }

  init(pagesCount: number, index: number) {
    if (!this.dBoxLayer) return;
    for (let page = 1; page < pagesCount; page++) this.dBoxLayer.CreateDboxItemCopy(1, page);
    for (const item of this.dBoxLayer.GetDboxItems()) {
      const dot = AELayerSource.GetAEPlayer(item);
      if (dot) this.#addDot(dot);
    }
    this.dBoxLayer.DboxAlignment();
    this.setActiveIndex(index);
  }

  setActiveIndex(index: number) {
    if (!this.dots.length) return;
    const { showItemBPName, hideItemBPName } = this.params;
    this.dots.forEach((dot, place) => {
      const isActive = place === index;
      if (this.states[place] === isActive) return;
      this.states[place] = isActive;
      FeatureUtils.PlayLoopPoint(dot, isActive ? showItemBPName : hideItemBPName);
    });
    this.activeIndex = index;
  }

  #addDot(dot: CAEPlayer) {
    const index = this.dots.push(dot) - 1;
    this.states.push(false);
    dot.FirstButton(this.params.dboxItemButtonName)?.SetOnPressHandler(this.resource, () => {
      if (index !== this.activeIndex) this.onItemPressed.RunEvent(index);
    });
  }
}
