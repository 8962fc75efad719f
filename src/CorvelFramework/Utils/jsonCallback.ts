import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";

/** A callback for the engine, which hands over JSON text, around one that takes the value. */
export function jsonCallback<T, R>(callback: (value: T) => R): (text: string) => R {
  return (text) => callback(JSON.parse(text));
}

/**
 * As `jsonCallback`, for what servers send: a delivery that can't be read, or that the callback fails on, leaves a line
 * in the log and ends there.
 */
export function guardedJsonCallback(operation: string, callback: (value: any) => void): (text: string) => void {
  return (text) => {
    try {
      callback(JSON.parse(text));
    } catch (failure) {
      engine.LOG(`Error parsing in ${operation}: ${failureText(failure)}`);
    }
  };
}
