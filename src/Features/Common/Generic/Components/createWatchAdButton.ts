import type { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { showPicture } from "#CorvelFramework/GraphicsLoader/showPicture";
import { showPlayer } from "#CorvelFramework/GraphicsLoader/showPlayer";
import { WatchAdButton } from "#Features/Common/Generic/Components/WatchAdButton";
import type { AdButtonCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";

const defaultStateFiles: ReadonlyMap<string, string> = new Map([
  ["normal", "normal.png"],
  ["pressed", "pressed.png"],
  ["disabled", "disabled.png"],
  ["hover", "normal.png"],
]);

/** Shows a watch-ad button in `placeholder`, with pictures from a folder if there are any. Null if it has no art. */
export function createWatchAdButton(
  owner: CNode,
  placeholder: AELayer,
  params: AdButtonCustomizeParams,
): WatchAdButton | null {
  const { buttonPath, assetsRootPath, stateImagesFolder, stateFiles = defaultStateFiles } = params;
  const player = showPlayer(placeholder, buttonPath);
  if (!player) return null;
  if (assetsRootPath && stateImagesFolder) {
    for (const [state, file] of stateFiles) {
      const path = `${assetsRootPath}/${stateImagesFolder}/${file}`;
      if (new CFile(path).IsExist()) showPicture(player.FirstLayer(state)?.FirstLayer("ph_state"), path);
    }
  }
  return new WatchAdButton(owner, player, params);
}
