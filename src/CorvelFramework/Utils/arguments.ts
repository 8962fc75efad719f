/** Makes the error of a constructor that can't use the type of its argument. */
export function wrongArgument(className: string): TypeError {
  return new TypeError(`Cannot construct ${className} instance from not appropriate arg type`);
}

/** Makes the error of a class that only wraps objects of the engine, for any other argument. */
export function wrapOnly(className: string): TypeError {
  return new TypeError(`${wrongArgument(className).message}. No implementation!`);
}

/** Throws unless `list` is a list with at least `count` entries. Callers catch a plain text, not an error object. */
export function checkNumbers(list: unknown, count: 2 | 3) {
  if (!Array.isArray(list) || list.length < count) throw `array should contain at least ${count} numbers`;
}
