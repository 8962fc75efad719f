import type { ResourceId } from "#engine/resourceStore";

type Version = number | string;

/** One file that a feature downloads. The engine reads the fields as they are, in this order. */
export class FeatureResource {
  m_id: ResourceId;
  m_urlHd: string;
  m_urlSd: string;
  /** The local path of the file; only valid while `m_loaded` is true. */
  m_path: string;
  m_folderName: string;
  m_version: string;
  m_subVersion: string;
  m_loaded: boolean;

  constructor(
    id: ResourceId,
    urlHd = "",
    urlSd = "",
    version: Version = "",
    subVersion: Version = "",
    folderName = "",
  ) {
    this.m_id = id;
    this.m_urlHd = urlHd;
    this.m_urlSd = urlSd;
    this.m_path = "";
    this.m_folderName = folderName;
    this.m_version = checked(version, "version");
    this.m_subVersion = checked(subVersion, "subVersion");
    this.m_loaded = false;
  }

  /** If an address or a version changes, the file has to be downloaded again. */
  SetUrls(urlHd: string, urlSd: string, version: Version = "", subVersion: Version = "") {
    if (this.IsFile(urlHd, urlSd, version, subVersion)) return;
    this.m_loaded = false;
    this.m_urlHd = urlHd;
    this.m_urlSd = urlSd;
    this.SetVersion(version);
    this.SetSubVersion(subVersion);
  }

  IsFile(urlHd: string, urlSd: string, version: Version, subVersion: Version): boolean {
    const isSameAddress = this.m_urlHd === urlHd && this.m_urlSd === urlSd;
    return isSameAddress && this.CheckVersion(version) && this.CheckSubVersion(subVersion);
  }

  SetVersion(version: Version) {
    this.m_version = checked(version, "version");
  }

  CheckVersion(version: unknown): boolean {
    return this.m_version === textOf(version);
  }

  SetSubVersion(subVersion: Version) {
    this.m_subVersion = checked(subVersion, "subVersion");
  }

  CheckSubVersion(subVersion: unknown): boolean {
    return this.m_subVersion === textOf(subVersion);
  }

  SetFolderName(folderName: string) {
    this.m_folderName = folderName;
  }

  SetPath(path: string) {
    this.m_path = path;
    this.m_loaded = true;
  }

  GetPath(): string {
    return this.m_path;
  }

  SetUnloaded() {
    this.m_loaded = false;
  }

  IsLoaded(): boolean {
    return this.m_loaded;
  }

  /** Whether `url` is one of the file's two addresses. */
  HasUrl(url: string): boolean {
    return this.m_urlHd === url || this.m_urlSd === url;
  }
}

const isVersion = (value: unknown) => typeof value === "number" || typeof value === "string";
const textOf = (version: unknown) => (isVersion(version) ? String(version) : "");

function checked(version: Version, name: string): string {
  if (!isVersion(version)) throw new TypeError(`FeatureResource : Incorrect ${name} argument type`);
  return String(version);
}
