import type { CNode } from "#CorvelFramework/CNode";
import { tellAll } from "#CorvelFramework/Utils/attempt";
import { fieldsOf, isFieldName, isRecord, type JsonRecord } from "#CorvelFramework/Utils/records";
import { NodeEventEmitter } from "#Features/Common/Reactive/NodeEventEmitter";

interface Change {
  newValue: unknown;
  oldValue: unknown;
}

/**
 * A record that reports when a value in it changes. Fields are named by paths such as "badge.counter.amount", and a
 * change is reported for exactly the path that was written. Records read from the model are views: a field written
 * through them is reported, too. Lists are plain values.
 */
export class ReactiveModel<T extends object = any> {
  readonly data: T;
  readonly pathEvents: NodeEventEmitter;
  proxyCache = new WeakMap<JsonRecord, JsonRecord>();
  pendingChanges = new Map<string, Change>();
  batching = false;

  readonly #records = new WeakMap<JsonRecord, JsonRecord>();

  /** Takes the record over; it is not copied. */
  constructor(
    readonly ownerNode: CNode,
    initial: T,
  ) {
    this.pathEvents = new NodeEventEmitter(ownerNode);
    this.data = this.createDeepProxy(initial, "") as T;
  }

  get(): T {
    return this.data;
  }

  getField(path: string): any {
    return path.split(".").reduce((value: any, name) => value[name], this.data);
  }

  /** All records on the path have to exist. */
  set(path: string, value: unknown) {
    const names = path.split(".");
    if (!names.every(isFieldName)) return;
    const name = names.pop()!;
    const record = names.reduce((at: any, next) => at[next], this.data);
    record[name] = value;
  }

  /** Writes a nested record field by field, and reports the changes when all is written. */
  update(patch: object) {
    this.#batch(() => this.#write(patch, ""));
  }

  /** As `update`, for a record whose names are paths. Unlike `update`, leaves out undefined values. */
  updateFlat(patch: object) {
    this.#batch(() => {
      for (const [path, value] of fieldsOf(patch)) if (value !== undefined) this.set(path, value);
    });
  }

  /** The callback is never called once its node is deleted, also not when another listener deletes it meanwhile. */
  onChange(listenerNode: CNode, path: string, callback: (newValue: any, oldValue: any) => unknown) {
    this.pathEvents.on(path, listenerNode, ({ newValue, oldValue }: Change) => {
      if (listenerNode.proxy) callback(newValue, oldValue);
    });
  }

  clearListeners() {
    this.pathEvents.clear();
  }

  /** The view of a record; each record has one. */
  createDeepProxy(record: JsonRecord, basePath: string): JsonRecord {
    const known = this.proxyCache.get(record);
    if (known) return known;
    const pathOf = (name: string) => (basePath ? `${basePath}.${name}` : name);
    const view = new Proxy(record, {
      get: (_, name: string) => {
        const value = record[name];
        return isRecord(value) ? this.createDeepProxy(value, pathOf(name)) : value;
      },
      set: (_, name: string, value) => {
        const newValue = this.#records.get(value) ?? value;
        const oldValue = record[name];
        if (newValue === oldValue) return true;
        record[name] = newValue;
        if (this.batching) this.pendingChanges.set(pathOf(name), { newValue, oldValue });
        else this.emitChangeEvent(pathOf(name), newValue, oldValue);
        return true;
      },
    });
    this.proxyCache.set(record, view);
    this.#records.set(view, record);
    return view;
  }

  emitChangeEvent(path: string, newValue: unknown, oldValue: unknown) {
    this.pathEvents.emit(path, { newValue, oldValue });
  }

  /** Reports every change, also after a listener has thrown. The first error is thrown at the end. */
  flushBatch() {
    this.batching = false;
    const changes = this.pendingChanges;
    this.pendingChanges = new Map();
    tellAll(changes, ([path, { newValue, oldValue }]) => this.emitChangeEvent(path, newValue, oldValue));
  }

  /** Writes, and then reports the changes, also those written before a failure. */
  #batch(write: () => void) {
    this.batching = true;
    try {
      write();
    } finally {
      this.flushBatch();
    }
  }

  #write(patch: object, prefix: string) {
    for (const [name, value] of fieldsOf(patch)) {
      const path = prefix + name;
      if (isRecord(value)) this.#write(value, `${path}.`);
      else this.set(path, value);
    }
  }
}
