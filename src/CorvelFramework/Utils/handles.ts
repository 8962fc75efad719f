import { CProxy } from "#CorvelFramework/CProxy";
import type { Handle } from "#engine";

type WrapperClass<T> = new (proxy: CProxy) => T;

/** A wrapper around what the engine answered, or null when it answered nothing. */
export function wrap<T>(Class: WrapperClass<T>, handle: Handle | null | undefined): T | null {
  return handle ? new Class(new CProxy(handle)) : null;
}

export function wrapAll<T>(Class: WrapperClass<T>, handles: readonly Handle[]): T[] {
  return handles.map((handle) => new Class(new CProxy(handle)));
}

/** The engine's handle of an optional argument. */
export function handleOrNull(node: { engineHandle: Handle } | null | undefined): Handle | null {
  return node ? node.engineHandle : null;
}
