import type { ActionStructure } from "#servers/collectibles";
import { download, unpack } from "../downloads/download";
import { Files } from "../files/Files";
import { EngineObject } from "../scene/EngineObject";

/** One thing of a collectible feature, with a downloadable folder of its own. */
export class CollectibleItem extends EngineObject {
  /** Tells items with the same `id` apart: each feature numbers its own. */
  featureTypeId = 0;
  id = 0;
  serverId = "";
  type = 0;
  subType = 0;
  resourceId = 0;
  resourceUrl = "";
  resourcePath = "";
  parent: CollectibleItem | null = null;
  children: CollectibleItem[] = [];
  staticAttributes: Record<string, unknown> = {};
  dynamicAttributes: Record<string, unknown> = {};
  readonly changesOf = this.handlersBy<string, [previous: string, current: string]>();

  change(attribute: string, value: unknown) {
    const text = (at: unknown) => JSON.stringify(at ?? null);
    const previous = this.dynamicAttributes[attribute];
    this.dynamicAttributes[attribute] = value;
    if (text(previous) !== text(value)) this.changesOf(attribute).run(text(previous), text(value));
  }

  /** Downloads the item's folder. `end` gets its path, without a slash at its end, or what went wrong. */
  load(end: (isLoaded: boolean, path: string) => void) {
    if (this.resourcePath) {
      this.world.later(() => end(true, this.resourcePath));
      return;
    }
    download(this.world, this.resourceUrl, (archive) => {
      const folder = `$collectibles/${this.featureTypeId}/${this.id}`;
      this.world.get(Files).deleteFolder(folder);
      if (archive === null || !unpack(this.world, archive, folder)) return end(false, "The resource can't be had");
      this.resourcePath = folder;
      end(true, folder);
    });
  }

  removeResource() {
    this.world.get(Files).deleteFolder(this.resourcePath);
    this.resourcePath = "";
  }

  protected wasDeleted() {}
}

/** A server action. Tests may leave out what they don't need. */
export interface ActionInfo extends Omit<ActionStructure, "payload"> {
  payload?: Partial<ActionStructure["payload"]>;
}

/** What a server did to a feature. */
export class CollectibleAction extends EngineObject {
  structure: ActionInfo = {};

  protected wasDeleted() {}
}
