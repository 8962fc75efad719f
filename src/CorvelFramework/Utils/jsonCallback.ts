/** A callback for the engine, which hands over JSON text, around one that takes the value. */
export function jsonCallback<T, R>(callback: (value: T) => R): (text: string) => R {
  return (text) => callback(JSON.parse(text));
}
