import { CCommon } from "#Common/CGameCommon";

/** A value from parsed JSON. If its type is wrong, `isValid` is false, and `value` mostly a neutral one, such as 0. */
export interface TypedValue<T = any> {
  value: T;
  isValid: boolean;
}

export type ReadErrorHandler = (message: string) => void;

type Readers = Record<string, (value: unknown) => TypedValue>;

export function GetTypeNumber(value: unknown): TypedValue<number> {
  return typeof value === "number" ? { value, isValid: true } : { value: 0, isValid: false };
}

export function GetTypeString(value: unknown): TypedValue<string> {
  return typeof value === "string" ? { value, isValid: true } : { value: "", isValid: false };
}

/** Returns a value of another type as it is, with `isValid` false. */
export function GetTypeBool(value: unknown): TypedValue {
  return { value, isValid: typeof value === "boolean" };
}

/** The first name of an enumeration that has exactly this value. */
export function GetEnumKey(enumList: Record<string, unknown>, value: unknown): string | null {
  return Object.keys(enumList).find((key) => enumList[key] === value) ?? null;
}

const readers: Readers = { number: GetTypeNumber, string: GetTypeString, boolean: GetTypeBool };

/**
 * Makes a function that reads the value at a path: keys with commas between them. The function knows the types
 * "number", "string" and "boolean", and those of `moreReaders`.
 */
export function typedReader(moreReaders: Readers = {}) {
  const known = new Map(Object.entries({ ...readers, ...moreReaders }));
  return (json: unknown, key: string, type: string, errorHandler?: ReadErrorHandler | null): TypedValue => {
    const found = CCommon.GetValueByPath(json, key);
    if (found === undefined) {
      errorHandler?.(`Not found, key=${key}`);
      return { value: null, isValid: false };
    }
    const result = known.get(type)?.(found) ?? { value: null, isValid: false };
    if (!result.isValid) errorHandler?.(`Error in key ${key}, expected type=${type}`);
    return result;
  };
}

/** Returns the number that the servers have sent, maybe as text; null for anything else. */
export function toNumber(value: unknown): number | null {
  const number = typeof value === "string" ? Number(value) : value;
  return typeof number === "number" && Number.isFinite(number) ? number : null;
}
