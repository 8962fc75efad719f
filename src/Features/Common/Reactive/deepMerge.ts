import { type DeepPartial, fieldsOf, isRecord } from "#CorvelFramework/Utils/records";

/**
 * Lays the source over the target, in the target itself: records field by field, everything else as it is, shared with
 * the source. What the source leaves out stays.
 */
export function deepMerge<T extends object>(target: T, source: DeepPartial<T> | object = {}): T {
  const merged = target as Record<string, unknown>;
  for (const [name, value] of fieldsOf(source)) {
    const old = merged[name];
    if (isRecord(value) && isRecord(old)) deepMerge(old, value);
    else if (value !== undefined) merged[name] = value;
  }
  return target;
}

/** As `deepMerge`, but answers a new record. It shares with both of them what only one of them holds. */
export function deepMergeImmutable<T>(target: T, source?: DeepPartial<T>): T;
export function deepMergeImmutable(target: unknown, source?: unknown): unknown {
  if (!isRecord(target) || !isRecord(source)) return source === undefined ? target : source;
  const merged = { ...target };
  for (const [name, value] of fieldsOf(source)) {
    if (value !== undefined) merged[name] = isRecord(merged[name]) ? deepMergeImmutable(merged[name], value) : value;
  }
  return merged;
}
