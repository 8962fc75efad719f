import { type DeepPartial, fieldsOf, isRecord } from "#CorvelFramework/Utils/records";

/**
 * Writes the fields of the source into the target, and returns the target. Records that both have are merged, too; all
 * other values are shared with the source. Undefined values are left out.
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

/** As `deepMerge`, but changes neither record. The result shares the nested records that only one of them has. */
export function deepMergeImmutable<T>(target: T, source?: DeepPartial<T>): T;
export function deepMergeImmutable(target: unknown, source?: unknown): unknown {
  if (!isRecord(target) || !isRecord(source)) return source === undefined ? target : source;
  const merged = { ...target };
  for (const [name, value] of fieldsOf(source)) {
    if (value !== undefined) merged[name] = isRecord(merged[name]) ? deepMergeImmutable(merged[name], value) : value;
  }
  return merged;
}
