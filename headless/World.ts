import { EngineNode } from "./scene/EngineNode";
import { SceneManager } from "./scene/SceneManager";

/** Something that moves with every frame, until it leaves its phase or is deleted. */
export interface Ticking {
  readonly isDeleted?: boolean;
  tick(dt: number): void;
}

interface Step {
  at: number;
  frame: number;
  run: () => void;
}

const FRAME = 1 / 60;
/** Sums of frame times miss round numbers by less than this. */
export const EPSILON = 1e-6;

/** One phase of a frame. What is added while a frame runs takes part from the next frame on. */
class Phase {
  private readonly members = new Map<Ticking, number>();

  constructor(private readonly world: World) {}

  add(member: Ticking) {
    if (!this.members.has(member)) this.members.set(member, this.world.frameNumber);
  }

  delete(member: Ticking) {
    this.members.delete(member);
  }

  has(member: Ticking): boolean {
    return this.members.has(member);
  }

  run(dt: number) {
    for (const [member, since] of [...this.members]) {
      if (member.isDeleted) this.members.delete(member);
      else if (since < this.world.frameNumber && this.members.has(member)) this.world.guard(() => member.tick(dt));
    }
  }

  get size() {
    return this.members.size;
  }
}

/**
 * The running engine: one clock, one scene, and the services that families of operations keep in it.
 * Time passes only through `frame` and `advance`.
 */
export class World {
  /** Seconds since the start. */
  now = 0;
  frameNumber = 0;

  readonly updates = new Phase(this);
  readonly actions = new Phase(this);
  readonly timelines = new Phase(this);
  /** The last phase of a frame, for what depends on how the scene is drawn. */
  readonly drawing = new Phase(this);

  readonly log: string[] = [];
  readonly errorLog: string[] = [];
  /**
   * What the client asked for in vain, such as art, sounds and answers of servers: often a name is misspelt. Also what
   * the engine looked for in vain, such as a class of the client.
   */
  readonly missing = new Set<string>();
  /** Presses that were refused, and why. */
  readonly refusedPresses: string[] = [];
  /** The parts of art that the client looked for in vain, the latest at the end. Most of them are optional. */
  readonly missingParts = new Set<string>();
  /** The errors that callbacks have thrown. They don't stop the engine. */
  readonly failures: unknown[] = [];

  private steps: Step[] = [];
  private readonly services = new Map<new (world: World) => unknown, unknown>();

  /** The root of the scene; it is there before the client's code loads. */
  readonly root = new SceneManager(this);

  /** The one object of a service's class, made when it is first asked for. */
  get<T>(Service: new (world: World) => T): T {
    if (!this.services.has(Service)) this.services.set(Service, new Service(this));
    return this.services.get(Service) as T;
  }

  /** Runs `step` in a later frame, `seconds` from now at the earliest; the returned function cancels that. */
  later(step: () => void, seconds = 0): () => void {
    const entry = { at: this.now + seconds, frame: this.frameNumber, run: step };
    const next = this.steps.findIndex((other) => other.at > entry.at);
    this.steps.splice(next < 0 ? this.steps.length : next, 0, entry);
    return () => {
      this.steps = this.steps.filter((other) => other !== entry);
    };
  }

  frame(dt = FRAME) {
    this.frameNumber++;
    this.now += dt;
    this.runSteps();
    this.updates.run(dt);
    this.actions.run(dt);
    this.timelines.run(dt);
    this.drawing.run(dt);
  }

  advance(seconds: number) {
    for (let left = Math.round(seconds / FRAME); left > 0; left--) this.frame();
  }

  /** Runs code of the client. When that throws, `failures` gets the error, and the engine goes on. */
  guard<T>(call: () => T): T | undefined {
    try {
      return call();
    } catch (failure) {
      this.failures.push(failure);
      return undefined;
    }
  }

  /** Wraps a callback for a later answer, so that it does nothing once its listener is deleted. */
  heardBy<Args extends unknown[]>(listener: { isDeleted: boolean } | null, callback: (...args: Args) => unknown) {
    return (...args: Args) => {
      if (!listener?.isDeleted) this.guard(() => callback(...args));
    };
  }

  /** Counts what the engine holds. Counts that grow from round to round show that something is left behind. */
  count() {
    const kept = [...this.services.values()].flatMap((service) => [service, ...Object.values(service as object)]);
    const tops = [this.root, ...kept].filter((object) => object instanceof EngineNode);
    const alive = tops.filter((node) => !node.isDeleted);
    const nodes = new Set(alive.flatMap((node) => [node, ...node.descendants()]));
    return {
      nodes: nodes.size,
      handlers: [...nodes].reduce((count, node) => count + node.handlerCount, 0),
      updates: this.updates.size,
      actions: this.actions.size,
      timelines: this.timelines.size,
      drawing: this.drawing.size,
      steps: this.steps.length,
    };
  }

  private runSteps() {
    const isDue = (step: Step) => step.at <= this.now + EPSILON && step.frame < this.frameNumber;
    for (const step of this.steps.filter(isDue)) {
      if (!this.steps.includes(step)) continue;
      this.steps.splice(this.steps.indexOf(step), 1);
      this.guard(step.run);
    }
  }
}
