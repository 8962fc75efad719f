import type { CNode } from "#CorvelFramework/CNode";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import type { CCollectibleItem } from "#Features/Collectibles/CCollectibleItem";

export const CollectibleUtils = {
  /**
   * Plays a sound from the downloaded folder of an item, unless the item is deleted. `file` begins with a slash: the
   * path of the folder ends without one.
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
