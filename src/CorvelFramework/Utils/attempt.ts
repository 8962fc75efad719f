import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";

/** Calls a step whose failure must not stop other steps. If it throws, logs that and returns undefined. */
export function attempt<T>(complaint: string, step: () => T): T | undefined {
  try {
    return step();
  } catch (failure) {
    engine.LOG_ERROR(`${complaint}: ${failureText(failure)}`);
    return undefined;
  }
}

/** Calls `step`. If it throws, `end` is called, which ends a lock or a wait, and the caller gets the error. */
export function endOnFailure(step: () => void, end: () => void) {
  try {
    step();
  } catch (failure) {
    end();
    throw failure;
  }
}

/** Calls `tell` for each item, also after a failure. The caller gets the first error afterwards. */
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
