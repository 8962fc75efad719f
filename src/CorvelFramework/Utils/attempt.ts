import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";

/** Takes one of several steps, whose failure must not stop the others: it is logged, and the answer is missing. */
export function attempt<T>(complaint: string, step: () => T): T | undefined {
  try {
    return step();
  } catch (failure) {
    engine.LOG_ERROR(`${complaint}: ${failureText(failure)}`);
    return undefined;
  }
}
