/** The entry of a record that the servers sent, whatever its type; the default where there is no such entry. */
export function GetStringOrDefault(value: unknown, key: string, defaultValue: unknown = ""): any {
  const isThere = value !== null && value !== undefined && Object.hasOwn(value as object, key);
  return isThere ? (value as Record<string, unknown>)[key] : defaultValue;
}
