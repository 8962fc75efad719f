import type { CNode } from "#CorvelFramework/CNode";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import type { CCollectibleItem } from "#Features/Collectibles/CCollectibleItem";

export const CollectibleUtils = {
  /**
   * Plays a sound of an item's resource, as long as the engine has the item. The folder has no slash at its end, so `file`
   * begins with one.
   */
  PlaySound(
    parent: CNode | null | undefined,
    item: CCollectibleItem | null | undefined,
    file: string,
    userTypeID?: number,
    isAutoDelete = true,
  ) {
    if (!parent?.proxy || !item?.proxy) return;
    item.GetResource(parent, null, (success, path) => {
      if (success) PlaySound(parent, path + file, userTypeID, isAutoDelete);
    });
  },
};
