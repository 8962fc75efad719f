import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";

/** A reward with the lines of text that describe it. */
export class RewardItemWithDescription {
  constructor(readonly reward: RewardItem) {}

  init(resource: CAEPlayer, data: SkuAssetResolveData, name: string) {
    this.reward.init(resource, data, name);
    this.CheckDescription();
  }

  /** Writes the lines. The first has an item of its own in the box; the second item is the model for all others. */
  CheckDescription() {
    const box = this.reward.resource?.FirstLayer("description");
    if (!box) return;
    const { firstLine, secondLine, additionalLine, thirdLine } = this.reward.data?.description ?? {};
    if (firstLine) write(box.GetDboxItems()[0], firstLine);
    else box.DeleteDboxItem(1);

    const [next, ...others] = [secondLine, additionalLine, thirdLine].filter((line) => line);
    if (next) write(box.GetDboxItems().at(-1), next);
    else box.DeleteDboxItem(2);
    for (const line of others) write(box.CreateDboxItemCopy(2), line!);
    box.DboxAlignment();
  }
}

function write(item: AELayer | null | undefined, text: string) {
  const layer = item?.FirstLayer("description");
  if (layer) AELayerSource.GetBMFontLabel(layer)?.SetText(text);
}
