import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";

const logged = new WeakSet<Error>();

/** Writes a failure to the error log, but each error only once: promises hand it on to others that log, too. */
export function logFailure(complaint: string, failure: unknown) {
  if (failure instanceof Error) {
    if (logged.has(failure)) return;
    logged.add(failure);
  }
  try {
    engine.LOG_ERROR(`${complaint}: ${failureText(failure)}`);
  } catch {
    // What can't be logged must not keep a promise from settling.
  }
}
