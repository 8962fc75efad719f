import { SinkableFileHandle } from "#Common/ArchiveManager/SinkableFileManager";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import type { ResourceId } from "#engine/resourceStore";
import { FeatureResource } from "#Features/Base/FeatureResource";

type Version = number | string;
type Progress = ((part: number) => void) | null;
type Failure = (reason: string) => void;

/** A list of resources as configurations hold it. An element changes only those fields of its resource that it has. */
export interface ResourceList {
  folderName?: string;
  /** Put before each address, also in later lists without a `baseUrl`. */
  baseUrl?: string;
  resources?: ListedResource[];
}

export interface ListedResource {
  id?: ResourceId;
  urlHd?: string;
  urlSd?: string;
  version?: Version;
  subVersion?: Version;
  folderName?: string;
}

interface DownloadedFile {
  id: ResourceId;
  path: string;
}

/**
 * Downloads the files of a feature. Each resource has an id, or its address in place of one. `onSuccess` is called at
 * once for files that are there already. Nothing calls back once the `handler` of a request, a node, is deleted.
 */
export class FeatureResourceOwner extends CNode {
  /** Null when the feature is deleted. */
  m_resources: Map<ResourceId, FeatureResource> | null = new Map();
  m_resourcesFolderName = "";
  m_resourcesBaseUrl = "";

  // The list of resources

  SetResourcesFolderName(folderName: string) {
    this.m_resourcesFolderName = folderName;
    engine.JsFeature_SetResourcesFolderName(this.engineHandle, folderName);
  }

  SetResourceData(
    id: ResourceId,
    urlHd: string,
    urlSd = "",
    version: Version | null = null,
    subVersion: Version | null = null,
    folderName: string | null = "",
  ) {
    const known = this.FindResourceById(id);
    const resource = known ?? this.#addResource(id, urlHd, urlSd);
    known?.SetUrls(urlHd, urlSd);
    if (version !== null) resource.SetVersion(version);
    if (subVersion !== null) resource.SetSubVersion(subVersion);
    if (folderName !== null) resource.SetFolderName(folderName);
  }

  /** Takes a map from ids to the other arguments of `SetResourceData`, or a list as configurations hold it. */
  SetResourcesData(data: Map<ResourceId, unknown[]> | ResourceList | ListedResource[]) {
    if (!(data instanceof Map)) return this.SetResourcesDataInObject(data);
    for (const [id, values] of data) {
      if (!values.length) throw new Error(`Cant set resources data without url for id ${id}`);
      const [urlHd, urlSd, version, subVersion, folderName] = values as [string, string, Version, Version, string];
      this.SetResourceData(id, urlHd, urlSd, version, subVersion, folderName);
    }
  }

  /** Changes or adds the listed resources. A faulty element is only logged, and the others are still taken. */
  SetResourcesDataInObject(data: ResourceList | ListedResource[]) {
    const { folderName, baseUrl, resources = data } = data as ResourceList;
    if (folderName !== undefined) this.SetResourcesFolderName(folderName);
    if (baseUrl !== undefined) this.m_resourcesBaseUrl = baseUrl;
    if (!Array.isArray(resources)) throw new TypeError("Cant set resources data without a list of resources");
    for (const description of resources) {
      attempt("Cant set resource data", () => this.#describeResource(description));
    }
  }

  SetResourcesDataObjects(data: Iterable<FeatureResource>) {
    for (const resource of data) this.SetResourceDataObject(resource.m_id, resource);
  }

  SetResourceDataObject(id: ResourceId, resourceData: FeatureResource) {
    const resource = this.FindResourceById(id);
    if (!resource) {
      this.m_resources!.set(id, resourceData);
      return;
    }
    resource.SetUrls(resourceData.m_urlHd, resourceData.m_urlSd);
    if (resourceData.m_version) resource.SetVersion(resourceData.m_version);
    if (resourceData.m_subVersion) resource.SetSubVersion(resourceData.m_subVersion);
    if (resourceData.m_folderName) resource.SetFolderName(resourceData.m_folderName);
  }

  FindResourceById(id: ResourceId): FeatureResource | null {
    return this.m_resources!.get(id) ?? null;
  }

  /** Returns the resource that has the address as its id, or else the last one with that address. */
  FindResourceByUrl(urlHd: string, urlSd = ""): FeatureResource | null {
    const isWanted = (resource: FeatureResource) =>
      resource.m_urlHd === urlHd && (urlSd === "" || resource.m_urlSd === urlSd);
    return this.FindResourceById(urlHd) ?? lastOf(this.m_resources!.values(), isWanted);
  }

  ResourceByUrlInternal(url: string): FeatureResource | null {
    return lastOf(this.m_resources!.values(), (resource) => resource.HasUrl(url));
  }

  // Downloads

  GetResourceById(
    handler: CNode,
    id: ResourceId,
    priority: number,
    onSuccess: (path: string) => void,
    onFail: Failure,
    onProgress: Progress = null,
  ) {
    const resource = this.FindResourceById(id);
    if (resource) this.#requestOne(handler, resource, priority, onSuccess, onFail, onProgress);
    else onFail(`didnt find resource with id ${id}`);
  }

  GetResourceByUrl(
    handler: CNode,
    urlHd: string,
    urlSd: string,
    priority: number,
    onSuccess: (path: string) => void,
    onFail: Failure,
    onProgress: Progress = null,
  ) {
    this.#requestOne(handler, this.#resourceAt(urlHd, urlSd), priority, onSuccess, onFail, onProgress);
  }

  /** `onSuccess` gets the paths by id. */
  GetResourcesById(
    handler: CNode,
    ids: readonly ResourceId[],
    priority: number,
    onSuccess: (paths: Map<ResourceId, string>) => void,
    onFail: Failure,
    onProgress: Progress = null,
  ) {
    const resources: FeatureResource[] = [];
    const paths = new Map<ResourceId, string>();
    for (const id of ids) {
      const resource = this.FindResourceById(id);
      if (!resource) return onFail(`didnt find resource with id ${id}`);
      if (resource.IsLoaded()) paths.set(id, resource.GetPath());
      resources.push(resource);
    }
    if (paths.size === ids.length) return onSuccess(paths);
    const answer = (files: DownloadedFile[]) => onSuccess(new Map(files.map(({ id, path }) => [id, path])));
    this.#requestAll(handler, resources, priority, answer, onFail, onProgress);
  }

  /** `onSuccess` gets the paths in the order of `urls` if all files are there already, or in that of the downloads. */
  GetResourcesByUrl(
    handler: CNode,
    urls: readonly [urlHd: string, urlSd?: string][],
    priority: number,
    onSuccess: (paths: string[]) => void,
    onFail: Failure,
    onProgress: Progress = null,
  ) {
    const resources = urls.map(([urlHd, urlSd]) => this.#resourceAt(urlHd, urlSd));
    if (resources.every((resource) => resource.IsLoaded())) {
      return onSuccess(resources.map((resource) => resource.GetPath()));
    }
    const answer = (files: DownloadedFile[]) => onSuccess(files.map(({ path }) => path));
    this.#requestAll(handler, resources, priority, answer, onFail, onProgress);
  }

  /** Deletes the file. The resource stays in `m_resources`, without its addresses. */
  RemoveResource(id: ResourceId) {
    if (!this.FindResourceById(id)) return;
    this.SetResourceData(id, "", "");
    this.RemoveResourceInternal(id);
  }

  RemoveResourceInternal(id: ResourceId) {
    const resource = this.FindResourceById(id);
    if (resource) engine.JsFeature_RemoveResource(this.engineHandle, JSON.stringify(resource));
  }

  // Files that are needed rarely: the engine takes them off the device, and keeps them for some days

  /** Returns whether the engine takes the file. Calls neither callback for a resource that isn't loaded. */
  StoreResource(resourceId: ResourceId, onSuccess: () => void, onFail: Failure, expirationDays = 7): boolean {
    const resource = this.m_resources?.get(resourceId);
    if (!engine.JsFeature_StoreResource || !this.proxy || !resource?.IsLoaded() || !resource.GetPath()) return false;
    const onStored = () => {
      this.MarkResourcesUnloadedInternal(resourceId);
      onSuccess();
    };
    return engine.JsFeature_StoreResource(this.engineHandle, String(resourceId), expirationDays, onStored, onFail);
  }

  HasOffloadedResource(resourceId: ResourceId): boolean {
    if (!engine.JsFeature_HasOffloadedResource || !this.proxy || !this.m_resources?.has(resourceId)) return false;
    return engine.JsFeature_HasOffloadedResource(this.engineHandle, String(resourceId));
  }

  /** Brings a file back to the device, where it stays until the returned handle is deleted. */
  PullOffloadedResource(
    resourceId: ResourceId,
    onReady: (path: string) => void,
    onFail: Failure,
  ): SinkableFileHandle | null {
    if (!engine.JsFeature_PullOffloadedResource || !this.proxy || !this.m_resources?.has(resourceId)) return null;
    const onPulled = (path: string) => {
      this.MarkResourcesLoadedInternal(resourceId, path);
      onReady(path);
    };
    const file = engine.JsFeature_PullOffloadedResource(this.engineHandle, String(resourceId), onPulled, onFail);
    return file && new SinkableFileHandle(new CProxy(file), () => this.MarkResourcesUnloadedInternal(resourceId));
  }

  // The engine calls these two as well. They mark all resources that share the file

  MarkResourcesUnloadedInternal(resourceId: ResourceId) {
    const path = this.#knownToEngine(resourceId)?.GetPath();
    for (const resource of this.m_resources?.values() ?? []) if (resource.GetPath() === path) resource.SetUnloaded();
  }

  MarkResourcesLoadedInternal(resourceId: ResourceId, path: string) {
    const found = this.#knownToEngine(resourceId);
    if (!found) return;
    found.SetPath(path);
    for (const resource of this.m_resources!.values()) if (resource.GetPath() === path) resource.SetPath(path);
  }

  /** Finds a resource by its id, or by that id as text: the engine has all ids as text. */
  #knownToEngine(id: ResourceId): FeatureResource | undefined {
    const resources = this.m_resources ?? new Map<ResourceId, FeatureResource>();
    return resources.get(id) ?? [...resources].find(([known]) => String(known) === id)?.[1];
  }

  /** Finds the resource, or adds it. A new one, or one that was removed, gets its addresses here. */
  #resourceAt(urlHd: string, urlSd = ""): FeatureResource {
    const resource = this.FindResourceByUrl(urlHd) ?? this.#addResource(urlHd);
    if (!resource.m_urlHd && !resource.m_urlSd) resource.SetUrls(urlHd, urlSd);
    return resource;
  }

  #addResource(id: ResourceId, urlHd = "", urlSd = ""): FeatureResource {
    const resource = new FeatureResource(id, urlHd, urlSd);
    this.m_resources!.set(id, resource);
    return resource;
  }

  /** Changes one resource, or adds it. Unlike `SetUrls`, keeps a downloaded file when its address changes. */
  #describeResource({ id, urlHd, urlSd, version, subVersion, folderName }: ListedResource) {
    if (id === undefined) return;
    const resource = this.FindResourceById(id) ?? this.#addResource(id);
    if (urlHd !== undefined) resource.m_urlHd = this.m_resourcesBaseUrl + urlHd;
    if (urlSd !== undefined) resource.m_urlSd = this.m_resourcesBaseUrl + urlSd;
    if (version !== undefined) resource.SetVersion(version);
    if (subVersion !== undefined) resource.SetSubVersion(subVersion);
    if (folderName !== undefined) resource.SetFolderName(folderName);
  }

  #requestOne(
    handler: CNode,
    resource: FeatureResource,
    priority: number,
    onSuccess: (path: string) => void,
    onFail: Failure,
    onProgress: Progress,
  ) {
    if (resource.IsLoaded()) return onSuccess(resource.GetPath());
    const asked = copyOf(resource);
    const take = (path: string) => {
      keepFile(resource, asked, path);
      onSuccess(path);
    };
    const text = JSON.stringify(resource);
    engine.JsFeature_GetResource(this.engineHandle, handleOf(handler), text, priority, take, onFail, onProgress);
  }

  /** Calls back as long as `handler` lives, even if the feature has been deleted: `take` doesn't use `this`. */
  #requestAll(
    handler: CNode,
    resources: FeatureResource[],
    priority: number,
    onSuccess: (files: DownloadedFile[]) => void,
    onFail: Failure,
    onProgress: Progress,
  ) {
    let requests = resources.map((resource) => ({ resource, asked: copyOf(resource) }));
    const take = (urls: string[], paths: string[]) => {
      const files = urls.flatMap((url, index) => {
        const path = paths[index]!;
        const answered = requests.filter(({ asked }) => asked.HasUrl(url));
        requests = requests.filter((request) => !answered.includes(request));
        for (const { resource, asked } of answered) keepFile(resource, asked, path);
        return answered.map(({ asked }) => ({ id: asked.m_id, path }));
      });
      onSuccess(files);
    };
    const text = JSON.stringify(resources);
    engine.JsFeature_GetResources(this.engineHandle, handleOf(handler), text, priority, take, onFail, onProgress);
  }
}

const copyOf = (resource: FeatureResource) => Object.assign(new FeatureResource(resource.m_id), resource);

/** Stores where the resource's file lies, unless its address or version has changed during the download. */
function keepFile(resource: FeatureResource, asked: FeatureResource, path: string) {
  const { m_urlHd, m_urlSd, m_version, m_subVersion } = asked;
  if (resource.IsFile(m_urlHd, m_urlSd, m_version, m_subVersion)) resource.SetPath(path);
}

function lastOf(
  resources: Iterable<FeatureResource>,
  isWanted: (resource: FeatureResource) => boolean,
): FeatureResource | null {
  return [...resources].filter(isWanted).at(-1) ?? null;
}
