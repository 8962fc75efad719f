import type { ResourceId } from "#engine/resourceStore";
import { Files, spelled } from "../files/Files";
import { EngineNode } from "../scene/EngineNode";
import { download } from "./download";

/** The list of resources that a store is filled with. */
interface ResourceList {
  resources?: { id: ResourceId; url: string; revision?: number }[];
}

interface Resource {
  id: ResourceId;
  url: string;
  revision: number;
  isFromComposite: boolean;
}

/** The resources of one feature or module: their list, and the files that were downloaded for it. */
export class ResourceStore extends EngineNode {
  folder = "";
  hasRevisionInPath = false;
  readonly composites = new Set<ResourceId>();
  readonly onReady = this.handlers();
  private resources = new Map<ResourceId, Resource>();

  get ids() {
    return [...this.resources.keys()];
  }

  init(list: ResourceList, isCleaningUp: boolean) {
    this.resources.clear();
    this.take(list);
    if (isCleaningUp) this.cleanUp();
    this.world.later(() => this.onReady.run());
  }

  /** Adds resources. If one is known with another revision, deletes its old file. */
  take({ resources = [] }: ResourceList, isFromComposite = false) {
    for (const { id, url, revision = 0 } of resources) {
      const known = this.resources.get(id);
      if (known && known.revision !== revision) this.files.delete(this.pathOf(id));
      this.resources.set(id, { id, url, revision, isFromComposite });
    }
  }

  /** Adds the resources that are listed in the files of downloaded `composites`. */
  takeComposites() {
    for (const id of this.composites) {
      const list = this.files.read(this.pathOf(id));
      if (list) this.take(JSON.parse(list), true);
    }
  }

  pathOf(id: ResourceId): string {
    const resource = this.resources.get(id);
    if (!resource) return "";
    const folder = this.hasRevisionInPath ? `${this.folder}/${resource.revision}` : this.folder;
    return spelled(`${folder}/${fileNameOf(resource)}`);
  }

  /** Returns what the client gets to know of a resource, or null if the list doesn't have it. */
  describe(id: ResourceId) {
    const resource = this.resources.get(id);
    if (!resource) return null;
    const path = this.pathOf(id);
    return {
      m_url: resource.url,
      m_id: id,
      m_path: path,
      m_fileName: fileNameOf(resource),
      m_revision: resource.revision,
      m_isLoaded: this.files.exists(path),
      m_isFromComposite: resource.isFromComposite,
    };
  }

  /** Downloads missing files one by one, unless `isCacheOnly`. At last, `end` gets whether all files are there. */
  load(ids: ResourceId[], isCacheOnly: boolean, progress: (part: number) => void, end: (isComplete: boolean) => void) {
    const isThere = (id: ResourceId) => this.files.exists(this.pathOf(id));
    const missing = ids.flatMap((id) => (isCacheOnly || isThere(id) ? [] : (this.resources.get(id) ?? [])));
    const next = () => {
      const resource = missing.shift();
      if (!resource) return end(ids.every(isThere));
      download(this.world, resource.url, (text) => {
        if (this.isDeleted) return;
        if (text !== null) this.files.write(this.pathOf(resource.id), text);
        progress(1 - missing.length / ids.length);
        next();
      });
    };
    this.world.later(next);
  }

  /** Removes the files that belong to no resource of the list. */
  cleanUp() {
    const needed = new Set(this.ids.map((id) => this.pathOf(id)));
    const sweep = (folder: string) => {
      for (const file of this.files.list(folder)) if (!needed.has(file)) this.files.delete(file);
      for (const inner of this.files.listFolders(folder)) sweep(inner);
    };
    sweep(this.folder);
  }

  private get files() {
    return this.world.get(Files);
  }
}

const fileNameOf = ({ url }: Resource) => url.slice(url.lastIndexOf("/") + 1);
