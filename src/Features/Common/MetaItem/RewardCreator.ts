import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { isVersionParameterReached } from "#Common/Utils/versionGates";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { MetaItemParams } from "#Features/Common/MetaItem/MetaItemParams";
import { type IRewardIconTemplate, RewardItem } from "#Features/Common/MetaItem/RewardItem";
import { IconWithMiniIconsTemplate } from "#Features/Common/MetaItem/RewardItems/IconWithMiniIconsTemplate";
import { SlotIconTemplate } from "#Features/Common/MetaItem/RewardItems/SlotIconTemplate";

/** Decides which item shows a reward. Screens with items of their own have a creator of their own. */
export class RewardCreator {
  readonly _rewardsMap = new Map<unknown, () => RewardItem>();
  /** By the `templateType` in a reward's parameters. */
  readonly iconTemplatesMap = new Map<string, () => IRewardIconTemplate>([
    ["slot_template", () => this.createSlotIconTemplate()],
  ]);

  constructor() {
    if (this.getIsEnabledFromConfig("reward_icon_config,icon_with_mini_icons_template_version")) {
      this.iconTemplatesMap.set("icon_with_mini_icons_template", () => this.createIconWithMiniIconsTemplate());
    }
  }

  /** Registers a factory for the items of a SKU whose rewards look different. A second one for the SKU is ignored. */
  addRewardToMap(skuId: unknown, rewardClass: () => RewardItem) {
    if (!this._rewardsMap.has(skuId)) this._rewardsMap.set(skuId, rewardClass);
  }

  /** Makes the item that shows a reward. Call `init` of the item next. */
  create(data: SkuAssetResolveData | MetaItemParams): RewardItem {
    const registered = this._rewardsMap.get(data.skuId);
    if (registered) return registered();
    const own = isInstance(data, MetaItemParams) ? data.additional?.rewardClassType : null;
    return own ? own() : this._createDefault(data as SkuAssetResolveData);
  }

  getTemplate(data: SkuAssetResolveData): IRewardIconTemplate | null {
    return this.iconTemplatesMap.get(data.params?.templateType)?.() ?? null;
  }

  getIsEnabledFromConfig(key: string): boolean {
    return isVersionParameterReached(key);
  }

  _createDefault(data: SkuAssetResolveData): RewardItem {
    return new RewardItem(this.getTemplate(data));
  }

  createSlotIconTemplate(): IRewardIconTemplate {
    return new SlotIconTemplate();
  }

  createIconWithMiniIconsTemplate(): IRewardIconTemplate {
    return new IconWithMiniIconsTemplate();
  }
}

/** The creator that all screens share. */
export const RewardCreatorInstance = new RewardCreator();
