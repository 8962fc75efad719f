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

/** What stands for an object of the engine, of whatever class. */
interface Wrapper {
  proxy: { Get(): Handle | null } | null;
}

/** The first line of a stack that is neither its head nor one of the helpers here. */
const CALLER = /^(?!Error|.*\b(?:handleOf|handleOrNull|engineHandle)\b)\s*(?:at )?(?:new )?([\w.$]+)/m;

/** The engine's handle of an object, for an operation that needs it: one on an object that is gone says so. */
export function handleOf(wrapper: Wrapper): Handle {
  if (wrapper.proxy) return wrapper.proxy.Get()!;
  const [, operation] = CALLER.exec(String(new Error().stack)) ?? [];
  throw new TypeError(`${operation}: the ${wrapper.constructor.name} is gone`);
}

/** The engine's handle of an optional argument. */
export function handleOrNull(wrapper: Wrapper | null | undefined): Handle | null {
  return wrapper ? handleOf(wrapper) : null;
}
