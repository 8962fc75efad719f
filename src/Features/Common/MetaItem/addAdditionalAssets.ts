import { type AdditionalAsset, PurchaseAdditionalAssetsZOrder } from "#Common/Purchases/PurchaseAdditional";
import { CommonUtils } from "#Common/Utils/CommonUtils";
import type { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";

/** Puts extra art under and over the icon of a reward. The log names `owner` when a file is missing. */
export function addAdditionalAssets(
  placeholder: CNode,
  assets: readonly AdditionalAsset[] | null | undefined,
  owner = "RewardItem",
) {
  let below = 0;
  for (const { path, zOrder } of assets ?? []) {
    const sprite = CommonUtils.createSpriteFromPath(path);
    if (!sprite) {
      engine.LOG(`${owner}: file ${path} not exist`);
      continue;
    }
    const isAbove = zOrder === PurchaseAdditionalAssetsZOrder.Above;
    placeholder.AddChild(sprite, isAbove ? placeholder.GetChildren().length : below++);
  }
}
