/*
 * Builds the paths of the notice and its icon from the path of the scene, and lets
 * `NotificationComponent` run the notice. `showInboxToaster` is the way in, and `hasInboxReward`
 * tells whether a list of rewards calls for it.
 */
import {
  INBOX_TOASTER_FILE,
  INBOX_TOASTER_HOLD,
  INBOX_TOASTER_ICON_FILE,
  INBOX_TOASTER_ICON_PLACEHOLDER_LAYER,
} from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { siblingAssetPath } from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import { CFile } from "#CorvelFramework/File/CFile";
import { showPicture } from "#CorvelFramework/GraphicsLoader/showPicture";
import { NotificationComponent } from "#Features/Common/Generic/WinRewardPopup/Components/NotificationComponent";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import { ShootingDeliveryType } from "#Features/Common/Shooting/ShootingMetaItemParams";
import { ShootingUtils } from "#Features/Common/Shooting/ShootingUtils";

/** The notice that rewards of a promotion went into the inbox. Its art lies beside that of the scene. */
export class PromoBuyAllInboxToaster extends NotificationComponent {
  readonly pngIconPath: string;

  constructor(scenePath: string) {
    const params = {
      waitingTime: INBOX_TOASTER_HOLD,
      notificationPath: siblingAssetPath(scenePath, INBOX_TOASTER_FILE),
      iconPlaceholderName: INBOX_TOASTER_ICON_PLACEHOLDER_LAYER,
      iconPath: "",
    };
    super(params, [1, 1]);
    // This is set only after the base constructor has returned, so `init`, which reads it, has to
    // be called on the finished object.
    this.pngIconPath = siblingAssetPath(scenePath, INBOX_TOASTER_ICON_FILE);
  }

  override init() {
    super.init();
    const place = this.resource?.FirstLayer(INBOX_TOASTER_ICON_PLACEHOLDER_LAYER);
    // The picture is optional: without the file or the placeholder the notice appears without it.
    if (place && new CFile(this.pngIconPath).IsExist()) showPicture(place, this.pngIconPath);
  }
}

/**
 * Rewards without `data` don't count, and an empty list gives false.
 */
export function hasInboxReward(rewards: readonly RewardItem[]): boolean {
  const { Inbox } = ShootingDeliveryType;
  return rewards.some(
    ({ data }) => data && ShootingUtils.checkShootingSupportSkuId(data.skuId, data.skuData, null, Inbox),
  );
}

export function showInboxToaster(scenePath: string) {
  new PromoBuyAllInboxToaster(scenePath).init();
}
