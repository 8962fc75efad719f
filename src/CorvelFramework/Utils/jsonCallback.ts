import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";

/** Turns a callback that takes a value into one for the engine, which passes JSON text. */
export function jsonCallback<T, R>(callback: (value: T) => R): (text: string) => R {
  return (text) => callback(JSON.parse(text));
}

/** As `jsonCallback`, for what servers send: if the text can't be read, or `callback` throws, that is only logged. */
export function guardedJsonCallback(operation: string, callback: (value: any) => void): (text: string) => void {
  return (text) => {
    try {
      callback(JSON.parse(text));
    } catch (failure) {
      engine.LOG(`Error parsing in ${operation}: ${failureText(failure)}`);
    }
  };
}
