import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";

/** Writes a failure to the error log. */
export function logFailure(complaint: string, failure: unknown) {
  try {
    engine.LOG_ERROR(`${complaint}: ${failureText(failure)}`);
  } catch {
    // What can't be logged must not keep a promise from settling.
  }
}
