import type { ResourceId } from "#engine/resourceStore";
import { download } from "../downloads/download";
import { Files } from "../files/Files";
import { Environment } from "../services/Environment";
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

interface Callbacks {
  loaded: (urls: string[], paths: string[]) => void;
  failed: (reason: string) => void;
  progress: ((part: number) => void) | null;
}

/** Downloads what isn't there yet, and tells where all of it lies. */
export function fetchResources(feature: EngineFeature, records: ResourceRecord[], callbacks: Callbacks) {
  const { world } = feature;
  const files = world.get(Files);
  const wanted = records.map((record) => ({ url: addressOf(feature, record), path: pathOf(feature, record) }));
  let open = wanted.length;
  const end = () => {
    open--;
    callbacks.progress?.(1 - open / wanted.length);
    if (open) return;
    const missing = wanted.find(({ path }) => !files.exists(path));
    if (missing) return callbacks.failed(`Cannot download ${missing.url}`);
    for (const [index, { m_id }] of records.entries()) feature.paths.set(String(m_id), wanted[index]!.path);
    callbacks.loaded(
      wanted.map(({ url }) => url),
      wanted.map(({ path }) => path),
    );
  };
  for (const { url, path } of wanted) {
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
  return world.get(Environment).isHD ? m_urlHd : m_urlSd || m_urlHd;
}

/** Each version has a folder of its own, so that a newer one is downloaded again. */
function pathOf(feature: EngineFeature, record: ResourceRecord): string {
  const address = addressOf(feature, record);
  const version = [record.m_version, record.m_subVersion].filter(Boolean).join(".");
  const folders = ["$js_features", feature.resourcesFolder || feature.id, record.m_folderName, version];
  return [...folders, address.slice(address.lastIndexOf("/") + 1)].filter(Boolean).join("/");
}
