import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";

interface CustomOperation {
  type: number;
  name: string;
  priority: number;
  start: { listener: EngineObject; callback: () => void } | null;
  isAllowed: boolean;
  isRunning: boolean;
}

/** Operations by type and name. Those of a type run one by one, by priority, once allowed; `force` runs any. */
export class CustomOperations {
  private operations: CustomOperation[] = [];

  constructor(private readonly world: World) {}

  add(type: number, name: string, priority: number) {
    if (this.find(type, name)) return;
    const operation = { type, name, priority, start: null, isAllowed: false, isRunning: false };
    const next = this.operations.findIndex((other) => other.priority < priority);
    this.operations.splice(next < 0 ? this.operations.length : next, 0, operation);
  }

  find(type: number, name: string): CustomOperation | undefined {
    return this.operations.find((operation) => operation.type === type && operation.name === name);
  }

  setHandler(type: number, name: string, listener: EngineObject, callback: () => void) {
    const operation = this.find(type, name);
    if (operation) operation.start = { listener, callback };
    this.startNext(type);
  }

  allow(type: number, name: string) {
    const operation = this.find(type, name);
    if (operation) operation.isAllowed = true;
    this.startNext(type);
  }

  force(type: number, name: string) {
    this.world.later(() => this.run(this.find(type, name)));
  }

  remove(type: number, name: string) {
    this.operations = this.operations.filter((operation) => operation.type !== type || operation.name !== name);
    this.startNext(type);
  }

  private startNext(type: number) {
    this.world.later(() => {
      const ofType = this.operations.filter((operation) => operation.type === type);
      if (ofType.some((operation) => operation.isRunning)) return;
      this.run(
        ofType.find((operation) => operation.isAllowed && operation.start && !operation.start.listener.isDeleted),
      );
    });
  }

  private run(operation: CustomOperation | undefined) {
    if (!operation?.start || operation.isRunning || operation.start.listener.isDeleted) return;
    operation.isRunning = true;
    operation.start.callback();
  }
}
