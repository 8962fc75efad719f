import { maskSecrets } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";

/**
 * The engine's side of a subscription: it takes JSON text. A delivery that can't be read, or that the handler fails
 * on, leaves a line in the log and ends there.
 */
export function configurationCallback(operation: string, handler: (value: any) => void): (text: string) => void {
  return (text) => {
    try {
      handler(JSON.parse(text));
    } catch (failure) {
      engine.LOG(`Error parsing in ${operation}: ${maskSecrets(String(failure))}`);
    }
  };
}
