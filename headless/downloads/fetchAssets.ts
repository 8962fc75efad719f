import { Files } from "../files/Files";
import type { World } from "../World";
import { download } from "./download";

interface Asset {
  url: string;
  success: boolean;
  /** The folder of the file; its name there is the last part of `url`. */
  path: string;
}

/** Downloads files side by side, and reports all of them together. */
export function fetchAssets(world: World, urls: readonly string[], end: (assets: Asset[]) => void) {
  const assets = urls.map((url) => ({ url, success: false, path: "" }));
  let open = assets.length;
  if (!open) world.later(() => end(assets));
  for (const asset of assets) {
    download(world, asset.url, (text) => {
      if (text !== null) {
        const file = `$assets/disposable/${asset.url}`;
        asset.path = file.slice(0, file.lastIndexOf("/") + 1);
        asset.success = world.get(Files).write(file, text);
      }
      if (--open === 0) end(assets);
    });
  }
}
