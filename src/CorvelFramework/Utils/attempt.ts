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

/** Takes a step that somebody waits for: when it fails, `end` ends the waiting, and the caller hears of the failure. */
export function endOnFailure(step: () => void, end: () => void) {
  try {
    step();
  } catch (failure) {
    end();
    throw failure;
  }
}

/** Tells everything, or everybody, also after a failure. The caller hears of the first one afterwards. */
export function tellAll<T>(items: Iterable<T>, tell: (item: T) => void) {
  const failures: unknown[] = [];
  for (const item of items) {
    try {
      tell(item);
    } catch (failure) {
      failures.push(failure);
    }
  }
  if (failures.length) throw failures[0];
}
