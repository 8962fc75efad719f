/** The failure of a constructor that can do nothing with its argument. */
export function wrongArgument(className: string): TypeError {
  return new TypeError(`Cannot construct ${className} instance from not appropriate arg type`);
}

/** The failure of a class that wraps what the engine made and can make nothing itself. */
export function wrapOnly(className: string): TypeError {
  return new TypeError(`${wrongArgument(className).message}. No implementation!`);
}

/** Refuses anything but a list of at least `count` numbers. Callers catch the plain text. */
export function checkNumbers(list: unknown, count: 2 | 3) {
  if (!Array.isArray(list) || list.length < count) throw `array should contain at least ${count} numbers`;
}
