import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";

/** Does one of several things: when it fails, the log tells, and the others get their turn. Answers null then. */
export function attempt<T>(step: () => T): T | null {
  try {
    return step();
  } catch (failure) {
    engine.LOG_ERROR(`Inbox: ${failureText(failure)}`);
    return null;
  }
}
