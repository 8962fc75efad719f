export type JsonRecord = Record<string, any>;

/** A part of a record at every depth. */
export type DeepPartial<T> = T extends readonly unknown[]
  ? T
  : T extends object
    ? { [K in keyof T]?: DeepPartial<T[K]> }
    : T;

/** Lists are no records. */
export function isRecord(value: unknown): value is JsonRecord {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

/** The records of a list that comes from outside: it may be missing, and hold what nobody can read. */
export function recordsIn<T = JsonRecord>(list: readonly T[] | null | undefined): T[] {
  return Array.isArray(list) ? (list.filter(isRecord) as T[]) : [];
}

/** False for the names that lead out of a record, to what all records share. */
export function isFieldName(name: string): boolean {
  return !["__proto__", "constructor", "prototype"].includes(name);
}

export function fieldsOf(record: JsonRecord): [name: string, value: any][] {
  return Object.entries(record).filter(([name]) => isFieldName(name));
}
