import { CProxy } from "#CorvelFramework/CProxy";
import type { Handle } from "#engine";

type WrapperClass<T> = new (proxy: CProxy) => T;

/** A wrapper around a handle that the engine has returned, or null for none. */
export function wrap<T>(Class: WrapperClass<T>, handle: Handle | null | undefined): T | null {
  return handle ? new Class(new CProxy(handle)) : null;
}

export function wrapAll<T>(Class: WrapperClass<T>, handles: readonly Handle[]): T[] {
  return handles.map((handle) => new Class(new CProxy(handle)));
}

/** The client's object for one of the engine's, whatever its class. */
interface Wrapper {
  proxy: { Get(): Handle | null } | null;
}

/** Finds the name of the caller in a stack: the first function that isn't one of the helpers here. */
const CALLER = /^(?!Error|.*\b(?:handleOf|handleOrNull|engineHandle)\b)\s*(?:at )?(?:new )?([\w.$]+)/m;

/** The engine's handle of an object. Once the object is deleted, throws an error that names the calling operation. */
export function handleOf(wrapper: Wrapper): Handle {
  if (wrapper.proxy) return wrapper.proxy.Get()!;
  const [, operation] = CALLER.exec(String(new Error().stack)) ?? [];
  throw new TypeError(`${operation}: the ${wrapper.constructor.name} is gone`);
}

/** The engine's handle of an optional argument. */
export function handleOrNull(wrapper: Wrapper | null | undefined): Handle | null {
  return wrapper ? handleOf(wrapper) : null;
}
