export type JsonRecord = Record<string, any>;

/** A record in which any field may be missing, at every depth. Its lists are complete. */
export type DeepPartial<T> = T extends readonly unknown[]
  ? T
  : T extends object
    ? { [K in keyof T]?: DeepPartial<T[K]> }
    : T;

/** Whether `value` is an object, but no list. */
export function isRecord(value: unknown): value is JsonRecord {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

/** The records in a list from outside. The list may be missing; entries that are no records are left out. */
export function recordsIn<T = JsonRecord>(list: readonly T[] | null | undefined): T[] {
  return Array.isArray(list) ? (list.filter(isRecord) as T[]) : [];
}

/** False for names such as `__proto__`, which lead to what all records share. */
export function isFieldName(name: string): boolean {
  return !["__proto__", "constructor", "prototype"].includes(name);
}

export function fieldsOf(record: JsonRecord): [name: string, value: any][] {
  return Object.entries(record).filter(([name]) => isFieldName(name));
}
