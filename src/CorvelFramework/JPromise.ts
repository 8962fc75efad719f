import type { CNode } from "#CorvelFramework/CNode";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { logFailure } from "#CorvelFramework/Utils/logFailure";
import { engine } from "#engine";

const logged = new WeakSet<Error>();

/** Logs each error only once: promises hand it on to others. */
function logOnce(failure: unknown) {
  if (failure instanceof Error) {
    if (logged.has(failure)) return;
    logged.add(failure);
  }
  logFailure("A callback of a promise failed", failure);
}

type Settle = (value?: unknown) => void;
type Producer = () => JPromise<unknown>;

/**
 * The promise of the client's flows: a popup that must close, a flight that must land. It settles and runs its
 * reactions inside the call that settles it, belongs to a node whose deletion discards what waits on it, and never
 * adopts another promise's state. `catch` doesn't recover: what its callback returns rejects the new promise.
 */
export class JPromise<T = any> {
  parent: CNode | null = null;
  state: "pending" | "fulfilled" | "rejected" = "pending";
  value: unknown = undefined;
  onFulfilledCallbacks: (() => void)[] = [];
  onRejectedCallbacks: (() => void)[] = [];
  finallyCallbacks = new Map<CNode, (() => void)[]>();

  constructor(parent: CNode | null, executor: (resolve: (value?: T) => void, reject: Settle) => void) {
    if (typeof executor !== "function") throw new Error("JPromise Error: Executor must be a function");
    const resolve = (value?: unknown) => this.#settle("fulfilled", value);
    const reject = (reason?: unknown) => this.#settle("rejected", reason);
    try {
      parent?.AddPromise(this);
      this.parent = parent;
      executor(resolve, reject);
    } catch (failure) {
      logOnce(failure);
      reject(failure);
    }
  }

  static isNodeValid(node: CNode | null | undefined): node is CNode {
    return Boolean(node?.proxy);
  }

  static resolve<T>(parent: CNode | null, value?: T | JPromise<T>): JPromise<T> {
    return isInstance(value, JPromise) ? value : new JPromise<T>(parent, (resolve) => resolve(value));
  }

  static reject(parent: CNode | null, reason?: unknown): JPromise {
    return new JPromise(parent, (_resolve, reject) => reject(reason));
  }

  /** Runs the producers one after another and collects their results in that order. */
  static all(node: CNode, callbacks: Producer[] = []): JPromise<unknown[]> {
    return new JPromise(node, (resolve, reject) => {
      const results: unknown[] = [];
      const step = () => {
        if (results.length === callbacks.length) return resolve(results);
        const add = (result: unknown) => {
          results.push(result);
          step();
        };
        const problem = JPromise.#start(node, callbacks[results.length], add, reject);
        if (problem) reject(problem);
      };
      step();
    });
  }

  /** Starts the producers together and collects their results in the order in which they arrive. */
  static allAsync(node: CNode, callbacks: Producer[] = []): JPromise<unknown[]> {
    return new JPromise(node, (resolve, reject) => {
      if (!Array.isArray(callbacks) || !callbacks.length) return reject("JPromise Error: Empty callbacks list");
      const results: unknown[] = [];
      const add = (result: unknown) => {
        results.push(result);
        if (results.length === callbacks.length) resolve(results);
      };
      for (const callback of callbacks) {
        const problem = JPromise.#start(node, callback, add, reject);
        if (problem) return reject(problem);
      }
    });
  }

  then<R>(node: CNode, onResolved: (value: T) => R): JPromise<R> {
    return this.#react(node, "fulfilled", onResolved as (value: unknown) => unknown) as JPromise<R>;
  }

  catch(node: CNode, onRejected: (reason: any) => unknown): JPromise<T> {
    return this.#react(node, "rejected", onRejected) as JPromise<T>;
  }

  finally(node: CNode, finallyCallback: () => void): this {
    if (!JPromise.isNodeValid(node)) {
      engine.LOG_ERROR("JPromise Error: Invalid node in method 'finally'");
      return this;
    }
    const callbacks = this.finallyCallbacks.get(node) ?? [];
    this.finallyCallbacks.set(node, [...callbacks, finallyCallback]);
    if (this.state !== "pending") this.#runFinally();
    return this;
  }

  cleanUp() {
    this.onFulfilledCallbacks = [];
    this.onRejectedCallbacks = [];
    this.finallyCallbacks = new Map();
    this.parent?.DeletePromise(this);
    this.parent = null;
  }

  /** Starts one producer of `all` or `allAsync`. Returns an error text if that is impossible, else null. */
  static #start(
    node: CNode,
    callback: Producer | undefined,
    add: (result: unknown) => void,
    reject: Settle,
  ): string | null {
    if (typeof callback !== "function") return "JPromise Error: Function expected";
    if (!JPromise.isNodeValid(node)) return "JPromise Error: Invalid parent node";
    callback()
      .then(node, add)
      .catch(node, (reason) => reject(reason || "JPromise Error: rejected"));
    return null;
  }

  #settle(state: "fulfilled" | "rejected", value: unknown) {
    if (this.state !== "pending") return;
    this.state = state;
    this.value = value;
    // A reaction may delete the owner, which would drop the `finally` callbacks.
    this.parent?.DeletePromise(this);
    this.parent = null;
    const reactions = state === "fulfilled" ? this.onFulfilledCallbacks : this.onRejectedCallbacks;
    for (const react of [...reactions]) react();
    this.#runFinally();
    this.cleanUp();
  }

  /** A promise of `node` that follows this one; `callback` makes its value when this one ends in `state`. */
  #react(node: CNode, state: "fulfilled" | "rejected", callback: (value: unknown) => unknown): JPromise {
    if (!JPromise.isNodeValid(node)) {
      engine.LOG_ERROR("JPromise Error: Empty node");
      return JPromise.reject(null, "JPromise Error: Empty node");
    }
    return new JPromise(node, (resolve, reject) => {
      const reaction = () => {
        try {
          const isWanted = this.state === state && typeof callback === "function";
          const value = isWanted ? callback(this.value) : this.value;
          if (this.state === "fulfilled") resolve(value);
          else reject(value);
        } catch (failure) {
          logOnce(failure);
          reject(failure);
        }
      };
      if (this.state !== "pending") return reaction();
      this.onFulfilledCallbacks.push(reaction);
      this.onRejectedCallbacks.push(reaction);
    });
  }

  #runFinally() {
    const callbacks = [...this.finallyCallbacks.values()].flat();
    this.finallyCallbacks = new Map();
    try {
      for (const callback of callbacks) callback();
    } catch (failure) {
      // The callbacks after this one are skipped.
      logOnce(failure);
    }
  }
}
