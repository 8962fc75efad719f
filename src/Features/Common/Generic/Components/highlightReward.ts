import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { RewardType } from "#Features/Common/Generic/GenericRewardConstants";

/** Marks a reward with its type, where the art of its cell can do that. */
export function highlightReward(cell: CAEPlayer, playerName: string, type: RewardType) {
  const item = cell.FirstAEPlayer(playerName)?.GetCompitem();
  if (item?.IsSupportedState(type)) item.ActivateState(type);
}
