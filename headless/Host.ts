import { type Engine, engine, type Vector } from "#engine";
import type { ClientObject } from "#engine/client";
import type { Art } from "./compositions/art";
import { artFiles } from "./compositions/loadArt";
import { engineOf } from "./engine";
import { Files } from "./files/Files";
import { behind } from "./scene/ClientObjects";
import type { EngineNode } from "./scene/EngineNode";
import type { EngineObject } from "./scene/EngineObject";
import type { EngineSprite } from "./scene/EngineSprite";
import { type TestNode, testTree } from "./scene/testTree";
import { Clock } from "./utilities/Clock";
import { World } from "./World";
import type { EnginePressable } from "./widgets/EnginePressable";

type Operations = Required<Engine>;
type OperationName = {
  [K in keyof Operations]: Operations[K] extends (...args: never[]) => unknown ? K : never;
}[keyof Operations];
type Call<K extends OperationName> = { [N in K]: [name: N, ...args: Parameters<Operations[N]>] }[K];

/** Seconds after which a wait in vain ends with an error. */
const PATIENCE = 60;

/** Drives the engine for a test or the terminal: moves time, touches the screen and looks into the engine. */
export class Host {
  readonly world = new World();
  private readonly operations = engineOf(this.world);
  private readonly restores: (() => void)[] = [];

  constructor() {
    this.install();
  }

  /** Installs the operations, so that the client finds them in the global object, and the clock of the device. */
  install() {
    Object.assign(globalThis, this.operations);
    Date.now = () => this.get(Clock).deviceMilliseconds;
  }

  get log() {
    return this.world.log;
  }

  get errorLog() {
    return this.world.errorLog;
  }

  frame(dt?: number) {
    this.world.frame(dt);
  }

  advance(seconds: number) {
    this.world.advance(seconds);
  }

  /** Lets time pass, in frames of `dt` seconds, until `isReached` returns true. */
  until(isReached: () => unknown, dt?: number) {
    if (!this.reaches(isReached, dt)) throw this.failureOf(`It never comes to that: ${isReached}`, this.until);
  }

  /** As `until`, but returns false after a time-out. */
  reaches(isReached: () => unknown, dt?: number): boolean {
    const end = this.world.now + PATIENCE;
    while (!isReached()) {
      if (this.world.now > end) return false;
      this.frame(dt);
    }
    return true;
  }

  /** Makes an error for a test: its stack begins at the line that has called `operation`. */
  failureOf(message: string, operation: (...args: never[]) => unknown): Error {
    const [cause] = this.world.failures;
    const error = new Error(message, { cause });
    Error.captureStackTrace(error, operation);
    return error;
  }

  /** The date on the servers, in seconds since 1970. Frames let time pass: `host.frame(86_400)` is a day. */
  get serverTime(): number {
    return this.get(Clock).seconds;
  }

  set serverTime(seconds: number) {
    this.get(Clock).start = seconds - this.world.now;
  }

  get<T>(Service: new (world: World) => T): T {
    return this.world.get(Service);
  }

  /** The engine's own object behind a client object, for questions that no operation answers. */
  behind<T extends EngineObject = EngineSprite>(object: ClientObject): T {
    return behind<T>(object)!;
  }

  /**
   * Calls an operation of the client as the engine does. `object` is one that has called `SetJsObject`, or the name
   * under which the client has published one. Throws when there is no such operation.
   */
  call(object: ClientObject | string, operation: string, ...args: unknown[]): unknown {
    const { exports = {} } = engine.global_objects;
    const target =
      typeof object === "string" ? Reflect.get(exports, object) : this.behind<EngineNode>(object).client.active;
    const method = Reflect.get(target ?? {}, operation);
    if (typeof method !== "function") throw new Error(`The engine finds no operation "${operation}" there`);
    return this.world.guard(() => method.apply(target, args));
  }

  /** Returns what callbacks have thrown since the last call. */
  takeFailures(): unknown[] {
    return this.world.failures.splice(0);
  }

  /** Returns a list that gets the arguments of each call of the operation from now on. */
  record<K extends OperationName>(name: K): Parameters<Operations[K]>[];
  /** Returns a list that gets the calls of several operations, as they come: `[name, ...arguments]`. */
  record<K extends OperationName>(...names: K[]): Call<K>[];
  record(...names: OperationName[]): unknown[][] {
    const calls: unknown[][] = [];
    for (const name of names) {
      const original = engine[name] as (...args: unknown[]) => unknown;
      const recording = (...args: unknown[]) => {
        calls.push(names.length > 1 ? [name, ...args] : args);
        return original(...args);
      };
      this.replace(name, recording as never);
    }
    return calls;
  }

  /** Puts another value or operation in the place of the engine's own; undefined removes an optional operation. */
  replace<K extends keyof Engine>(name: K, value: Engine[K] | undefined) {
    if (!(name in engine)) throw new Error(`The engine has nothing of the name "${name}"`);
    const original = engine[name];
    this.restores.push(() => {
      engine[name] = original;
    });
    (engine as Partial<Engine>)[name] = value;
  }

  /** Takes back all recordings and replacements. */
  restore() {
    for (const restore of this.restores.splice(0).reverse()) restore();
  }

  /** Puts art into the files under these paths; from then on players of the paths play it. */
  art(art: Record<string, Art>) {
    for (const [path, text] of Object.entries(artFiles(art))) this.get(Files).write(path, text);
  }

  /** Presses a button or a check box as a player would. Returns false when nobody could press it now. */
  press(button: ClientObject | null): boolean {
    const pressable = behind<EnginePressable>(button);
    if (!pressable) throw new Error(`There is no such button${button ? " any more" : ""}`);
    if (pressable.press()) return true;
    const { refusedPresses, now } = this.world;
    refusedPresses.push(`no press of "${pressable.name}" at ${now.toFixed(1)} s: ${pressable.obstacle}`);
    return false;
  }

  /** Sends one phase of a touch to the sprites; returns whether one of them has taken it. */
  touch(phase: "begin" | "move" | "mouseMove" | "end", point: Vector): boolean {
    let isProcessed = false;
    for (const sprite of [...this.world.root.touched()]) {
      if (!sprite.isDeleted) isProcessed = sprite.touch(engine[`eTJS_${phase}`], point, isProcessed);
    }
    return isProcessed;
  }

  /** What automated tests see of the scene; the client adds to it while `TEST_NODE` is on. */
  testTree(): TestNode[] {
    return testTree(this.world.root);
  }

  tap(point: Vector) {
    this.touch("begin", point);
    this.touch("end", point);
  }
}
