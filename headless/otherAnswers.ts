import { type Engine, engine } from "#engine";
import { PropertyAction } from "./actions/PropertyAction";
import { Layer } from "./compositions/Layer";
import { Player } from "./compositions/Player";
import { Timeline } from "./compositions/Timeline";
import type { Host } from "./Host";
import { Lobby } from "./lobby/Lobby";
import { SettingsMenu } from "./lobby/SettingsMenu";
import { TopPanel } from "./lobby/TopPanel";
import { type Answer, Server } from "./network/Server";
import { EnginePopup } from "./popups/EnginePopup";
import { LoadingActivity } from "./popups/LoadingActivity";
import { PopupQueue } from "./popups/PopupQueue";
import { EngineNode } from "./scene/EngineNode";
import { EngineObject } from "./scene/EngineObject";
import { EngineSprite } from "./scene/EngineSprite";
import { HandlerList } from "./scene/HandlerList";
import { EngineGameScene } from "./slot/EngineGameScene";

/** Objects whose deletion was reported to the client: operations don't return them any more. */
const told = new WeakSet<EngineObject>();

/**
 * Other ways in which a real engine may behave. Each changes the headless engine from outside, for good, and the client
 * has to work with it. What the client does need of an engine stands in docs/engine.md.
 */
export const otherAnswers: Record<string, (host: Host) => void> = {
  "a second deletion is an error": () =>
    instead("JsNodeDelete", (node: EngineNode) => {
      if (node.isDying) throw new Error(`Deleted twice: ${node.name || node.constructor.name}`);
      node.delete();
    }),

  "client objects hear of a deletion before the handlers": () =>
    around(EngineObject, "delete", function (original) {
      if (this.isDying) return;
      told.add(this);
      this.isDying = true;
      for (const object of this instanceof EngineNode ? this.client.all() : []) {
        this.world.guard(() => (object as { OnDeleteNodeInternal?(): void }).OnDeleteNodeInternal?.());
      }
      this.isDying = false;
      original();
    }),

  "what is being deleted is still found": () => {
    const begun = new Set<EngineObject>();
    around(EngineObject, "delete", function (original) {
      if (this.isDying || begun.has(this)) return;
      begun.add(this);
      original();
    });
    around(HandlerList, "run", function (original) {
      const { owner } = this;
      const isNotice = owner.onDelete === (this as unknown) && !told.has(owner);
      if (isNotice) owner.isDying = false;
      const results = original();
      if (isNotice) owner.isDying = true;
      return results;
    });
  },

  // Comes after the other entries that change the deletion, since it delays what they do.
  "nodes are deleted with the next frame": ({ world }) => {
    const doomed = new Set<EngineNode>();
    let isDeleting = false;
    around(EngineNode, "delete", function (original) {
      // Layers are still deleted at once: the client needs that for those of a layout box.
      if (isDeleting || this.isDying || this instanceof Layer) return original();
      const end = () => {
        doomed.delete(this);
        this.isDying = this.isDeleted = false;
        isDeleting = true;
        original();
        isDeleting = false;
      };
      // Deletes these at once, too: there is only one of each, and the next one may be made right away.
      if ([Lobby, TopPanel, SettingsMenu, EngineGameScene].some((Class) => this instanceof Class)) return end();
      doomed.add(this);
      // Until the next frame, the node neither gets nor raises events, and none of its actions run.
      this.isDying = this.isDeleted = this.isPaused = true;
      this.isTouchesOn = false;
      world.later(end);
    });
    // A second deletion changes nothing.
    const { JsNodeDelete } = engine;
    instead("JsNodeDelete", (node: EngineNode) => doomed.has(node) || JsNodeDelete(node));
  },

  "a popup shows at once": () =>
    around(PopupQueue, "add", function (original) {
      original();
      this.showNext();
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

  "the waiting sign takes no touches": ({ world }) =>
    around(LoadingActivity, "add", (original) => {
      original();
      world.root.isCovered = false;
    }),

  "missing art never ends": () =>
    around(Player, "tick", function (original) {
      if (this.composition) original();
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

  "lists without entries are left out": () => emptyListsAre(undefined),
  "lists without entries are null": () => emptyListsAre(null),

  "a listener has one handler for each event": () =>
    instead("JsNodeAddHandlerForEvent", (node: EngineNode, id: number, listener: EngineNode, callback: () => void) =>
      node.event(id).set(listener, () => callback()),
    ),

  "actions rest outside of the scene": () => {
    const { get } = Object.getOwnPropertyDescriptor(EngineNode.prototype, "isStopped")!;
    Object.defineProperty(EngineNode.prototype, "isStopped", {
      get(this: EngineNode) {
        return !this.isInScene || get!.call(this);
      },
    });
  },

  "moving what has gone is an error": () =>
    around(PropertyAction, "show", function (original) {
      if (this.target.isDeleted) throw new Error(`Moved after its deletion: ${this.target.constructor.name}`);
      original();
    }),

  "only the visible flags make a sprite invisible": () =>
    instead("JsSpriteGetVisible", (sprite: EngineSprite, checkParents?: boolean) => {
      for (let node: EngineNode | null = sprite; node; node = checkParents ? node.parent : null) {
        if (node instanceof EngineSprite && !node.isVisible) return false;
      }
      return true;
    }),

  // Comes last, since the other entries need the engine's own objects, not these handles.
  "every answer brings new handles": () => {
    const object = Symbol();
    const own = (value: any): unknown => (Array.isArray(value) ? value.map(own) : (value?.[object] ?? value));
    const handles = (value: unknown): unknown => {
      if (Array.isArray(value)) return value.map(handles);
      if (!(value instanceof EngineObject)) return value;
      return new Proxy(value, {
        get(target, key) {
          if (key === object) return target;
          const entry = Reflect.get(target, key, target);
          return typeof entry === "function" && key !== "constructor" ? entry.bind(target) : entry;
        },
      });
    };
    for (const [name, operation] of Object.entries(engine)) {
      if (/^js/i.test(name) && typeof operation === "function") {
        instead(name as keyof Engine, (...args) => handles(operation(...args.map(own))));
      }
    }
  },
};

const CLOSING = "closing mark";

/** Puts `value` in the place of empty lists in what the servers send; undefined leaves them out. */
function emptyListsAre(value: null | undefined) {
  // Keeps an empty list that lies in another list.
  const replace = function (this: unknown, _key: string, entry: unknown) {
    return Array.isArray(entry) && !entry.length && !Array.isArray(this) ? value : entry;
  };
  const change = (answer: Answer) =>
    answer.json === undefined
      ? answer
      : { ...answer, json: JSON.parse(JSON.stringify(answer.json, replace) ?? "null") };
  around(Server, "send", (original, call: unknown, receive: (answer: Answer) => void) =>
    original(call, (answer: Answer) => receive(change(answer))),
  );
}

/** Puts another operation in the place of the engine's own. */
function instead(name: keyof Engine, operation: (...args: never[]) => unknown) {
  Object.assign(engine, { [name]: operation });
}

/** Puts `step` in the place of an operation of a class. `original()` runs that operation with the call's arguments. */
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
