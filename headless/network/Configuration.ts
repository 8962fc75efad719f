import { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";

/** Configuration entries of one kind. A late subscriber gets the last delivery in a later frame. */
class Entries extends EngineNode {
  private readonly texts = new Map<string, string>();

  /** Delivers an entry to its subscribers, as the service does. The same entry may be delivered again. */
  deliver(name: string, value: unknown) {
    this.deliverText(name, JSON.stringify(value));
  }

  deliverText(name: string, text: string) {
    this.texts.set(name, text);
    this.raise(name, text);
  }

  read(name: string): string {
    return this.texts.get(name) ?? "";
  }

  subscribe(name: string, owner: EngineObject, callback: (text: string) => void) {
    this.event(name).add(owner, (text) => callback(String(text)));
    if (this.texts.has(name)) this.world.later(this.world.heardBy(owner, () => callback(this.read(name))));
  }
}

/** The remote configuration of the client. */
export class Configuration {
  readonly variations: Entries;
  readonly namespaces: Entries;
  readonly initParams: Entries;

  constructor(world: World) {
    this.variations = new Entries(world);
    this.namespaces = new Entries(world);
    this.initParams = new Entries(world);
  }
}
