import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import { Files } from "../files/Files";
import { host } from "../runningHost";

const ICON = "Data/icon.png";

/**
 * Gives every reward an icon with its amount, in the way in which features do that: a screen leaves out what it has no
 * icon for. `describe` adds what is known of a SKU besides, such as the text of the icon.
 */
export function giveRewardIcons(describe?: (skuId: number) => Record<string, unknown>): ProcessingMarketing {
  host.get(Files).write(ICON, "picture");
  const handler = new ProcessingMarketing();
  handler.ProcessFeatureBundle = (id, { amount }) => [{ path: ICON, amount, additional: describe?.(id) }];
  return handler;
}
