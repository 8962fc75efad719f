import { type Engine, engine } from "#engine";
import { Timeline } from "./compositions/Timeline";
import type { Host } from "./Host";
import { type Answer, Server } from "./network/Server";
import { EnginePopup } from "./popups/EnginePopup";
import { PopupQueue } from "./popups/PopupQueue";
import { EngineNode } from "./scene/EngineNode";
import { EngineObject } from "./scene/EngineObject";
import { EngineSprite } from "./scene/EngineSprite";
import { HandlerList } from "./scene/HandlerList";

/**
 * Where nothing says how an engine behaves, the headless one has one answer, and a real one may have another. Here are
 * such others. Each changes the engine from outside, for good, and the client must not care. What it does need of an
 * engine stands in docs/engine.md.
 */
export const otherAnswers: Record<string, (host: Host) => void> = {
  "nodes are deleted with the next frame": ({ world }) => {
    const doomed = new Set<EngineNode>();
    instead("JsNodeDelete", (node: EngineNode) => {
      doomed.add(node);
      world.later(() => {
        doomed.delete(node);
        node.delete();
      });
    });
    // They hear nothing more.
    around(HandlerList, "run", function (original) {
      for (const node of doomed) this.remove(node);
      return original();
    });
  },

  "a second deletion is an error": () =>
    instead("JsNodeDelete", (node: EngineNode) => {
      if (node.isDying) throw new Error(`Deleted twice: ${node.name || node.constructor.name}`);
      node.delete();
    }),

  "client objects hear of a deletion before the handlers": () =>
    around(EngineObject, "delete", function (original) {
      const objects = this instanceof EngineNode && !this.isDying ? this.client.all() : [];
      for (const object of objects) (object as { OnDeleteNodeInternal?(): void }).OnDeleteNodeInternal?.();
      original();
    }),

  "a popup pauses all popups below it": () =>
    around(PopupQueue, "cover", function (original) {
      original();
      for (const popup of this.onScreen) popup.isPaused = popup !== this.top;
    }),

  "a popup that closes is gone at once": () =>
    around(EnginePopup, "close", function (original) {
      original();
      this.delete();
    }),

  "art ends with a mark": () =>
    around(Timeline, "addPoint", function (original) {
      original();
      const end = this.duration - 0.001;
      if (!this.points.some(({ name }) => name === CLOSING)) this.addPoint(CLOSING, end);
    }),

  "a mark that somebody moved to doesn't tell its end": () =>
    around(Timeline, "put", function (original, index: number, time: number) {
      original();
      const point = this.points[index];
      this.isStanding = point?.start === point?.end && point?.start === time;
    }),

  "lists without entries are left out": () =>
    around(Server, "send", (original, _call: unknown, receive: (answer: Answer) => void) =>
      original(_call, (answer: Answer) => receive("json" in answer ? { ...answer, json: lean(answer.json) } : answer)),
    ),

  "actions rest outside of the scene": () => {
    const { get } = Object.getOwnPropertyDescriptor(EngineNode.prototype, "isStopped")!;
    Object.defineProperty(EngineNode.prototype, "isStopped", {
      get(this: EngineNode) {
        return !this.isInScene || get!.call(this);
      },
    });
  },

  "only the visible flags make a sprite invisible": () =>
    instead("JsSpriteGetVisible", (sprite: EngineSprite, checkParents?: boolean) => {
      for (let node: EngineNode | null = sprite; node; node = checkParents ? node.parent : null) {
        if (node instanceof EngineSprite && !node.isVisible) return false;
      }
      return true;
    }),
};

const CLOSING = "closing mark";

/** The same without the entries that are empty lists. */
function lean(value: unknown): unknown {
  return JSON.parse(JSON.stringify(value ?? null), (_key, entry) =>
    Array.isArray(entry) && !entry.length ? undefined : entry,
  );
}

/** Another operation in the place of the engine's own. */
function instead(name: keyof Engine, operation: (...args: never[]) => unknown) {
  Object.assign(engine, { [name]: operation });
}

/** Lets `step` run around an operation of an engine class; without arguments, `original` gets those of the call. */
function around<T extends object>(
  Class: { prototype: T },
  name: string,
  step: (this: T, original: (...args: unknown[]) => unknown, ...args: never[]) => unknown,
) {
  const operations = Class.prototype as Record<string, (...args: unknown[]) => unknown>;
  const own = operations[name]!;
  operations[name] = function (this: T, ...args: unknown[]) {
    return step.call(this, (...others) => own.apply(this, others.length ? others : args), ...(args as never[]));
  };
}
