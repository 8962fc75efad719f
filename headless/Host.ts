import { type Engine, engine, type Handle, type Vector } from "#engine";
import type { Art } from "./compositions/art";
import { artFile } from "./compositions/loadArt";
import { engineOf } from "./engine";
import { Files } from "./files/Files";
import { behind } from "./scene/ClientObjects";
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

/** Seconds after which nobody waits any more. */
const PATIENCE = 60;

/** What a test or the terminal holds in its hands: it moves time, touches the screen and looks into the engine. */
export class Host {
  readonly world = new World();
  private readonly restores: (() => void)[] = [];

  /** Installs the operations, so that the client finds them in the global object, and the clock of the device. */
  constructor() {
    Object.assign(globalThis, engineOf(this.world));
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

  /** Lets time pass until something has come true, in frames of `dt` seconds. */
  until(isReached: () => unknown, dt?: number) {
    const end = this.world.now + PATIENCE;
    while (!isReached()) {
      if (this.world.now > end) throw new Error(`It never comes to that: ${isReached}`);
      this.frame(dt);
    }
  }

  get<T>(Service: new (world: World) => T): T {
    return this.world.get(Service);
  }

  /** The engine's own object behind a client object, for questions that no operation answers. */
  behind<T extends EngineObject = EngineSprite>(object: { proxy: { Get(): Handle | null } | null }): T {
    return behind<T>(object)!;
  }

  /** What callbacks threw since the last question. */
  takeFailures(): unknown[] {
    return this.world.failures.splice(0);
  }

  /** The calls of one operation from now on, with their arguments. */
  record<K extends OperationName>(name: K): Parameters<Operations[K]>[] {
    const calls: Parameters<Operations[K]>[] = [];
    const original = engine[name] as (...args: unknown[]) => unknown;
    const recording = (...args: Parameters<Operations[K]>) => {
      calls.push(args);
      return original(...args);
    };
    this.replace(name, recording as unknown as Engine[K]);
    return calls;
  }

  /** Puts another value or operation in the place of the engine's own; undefined takes an optional one away. */
  replace<K extends keyof Engine>(name: K, value: Engine[K] | undefined) {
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
    for (const [path, content] of Object.entries(art)) this.get(Files).write(artFile(path), JSON.stringify(content));
  }

  /** Presses a button or a check box as a player would; refused when nobody could press it now. */
  press(button: { proxy: { Get(): Handle | null } | null } | null): boolean {
    if (!button) throw new Error("There is no such button");
    return this.behind<EnginePressable>(button).press();
  }

  /** One phase of a touch; answers whether somebody took it. */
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
