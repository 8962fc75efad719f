/*
 * Brings the files of a feature into the device's files and tells the feature where they are. Each
 * record is turned into an address and a path, and only paths without a file are downloaded. A
 * shared counter of open resources joins the downloads, so that success or failure is reported
 * once, after the last has ended.
 */
import type { ResourceId } from "#engine/resourceStore";
import { download } from "../downloads/download";
import { Environment } from "../environment/Environment";
import { Files } from "../files/Files";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineFeature } from "./EngineFeature";

/** A resource as a feature sends it. */
export interface ResourceRecord {
  m_id: ResourceId;
  m_urlHd: string;
  m_urlSd: string;
  m_path: string;
  m_folderName: string;
  m_version: string;
  m_subVersion: string;
}

/** Downloads missing resources. `onSuccess` gets the addresses and paths of all, `onFail` gets the first failure. */
export function fetchResources(
  feature: EngineFeature,
  listener: EngineObject,
  records: ResourceRecord[],
  onSuccess: (urls: string[], paths: string[]) => void,
  onFail: (reason: string) => void,
  onProgress: ((part: number) => void) | null,
) {
  const { world } = feature;
  const files = world.get(Files);
  const resources = records.map((record) => ({
    id: String(record.m_id),
    url: addressOf(feature, record),
    path: pathOf(feature, record),
  }));
  const tell = (callback: () => void) => world.heardBy(listener, callback)();
  let open = resources.length;
  // Runs once for each resource, whether it was there, has arrived or has failed. Progress
  // therefore counts failures, too: after the first of four it is 1 - 3/4 = 0.25.
  const end = () => {
    open--;
    tell(() => onProgress?.(1 - open / resources.length));
    if (open) return;
    // A failed download writes nothing, so it shows as a missing file. The first one in the order
    // of the records is reported, and `feature.paths` stays as it was unless all files are there.
    const missing = resources.find(({ path }) => !files.exists(path));
    if (missing) return tell(() => onFail(`Cannot download ${missing.url}`));
    for (const { id, path } of resources) feature.paths.set(id, path);
    const urls = resources.map(({ url }) => url);
    const paths = resources.map(({ path }) => path);
    tell(() => onSuccess(urls, paths));
  };
  for (const { url, path } of resources) {
    if (files.exists(path)) world.later(end);
    else {
      download(world, url, (text) => {
        if (text !== null) files.write(path, text);
        end();
      });
    }
  }
}

function addressOf({ world }: EngineFeature, { m_urlHd, m_urlSd }: ResourceRecord): string {
  // Only the SD address has a fallback: if it is empty, the HD one is used.
  return world.get(Environment).isHD ? m_urlHd : m_urlSd || m_urlHd;
}

/** Each address and version has a folder of its own, so that a newer file is downloaded again. */
function pathOf(feature: EngineFeature, record: ResourceRecord): string {
  const version = [record.m_version, record.m_subVersion].filter(Boolean).join(".");
  // Empty parts are dropped. Folder "promo", name "icons", version "3", sub-version "1" and an
  // address that ends in "host/a.png" after its scheme give
  // "$js_features/promo/icons/3.1/host/a.png".
  const folders = ["$js_features", feature.resourcesFolder || feature.id, record.m_folderName, version];
  return [...folders, addressOf(feature, record).replace(/^\w+:\/\//, "")].filter(Boolean).join("/");
}
