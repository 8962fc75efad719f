import { ClientConfigManagerV2 } from "#Common/Utils/ClientConfigManagerV2";
import { lastingListener } from "#Common/Utils/lastingListener";

/** Passes a variation to `handler` as long as the client runs. A later handler for the same variation replaces it. */
export function followVariation(variation: string, handler: (value: any) => void) {
  ClientConfigManagerV2.AddSimpleVariation(variation, lastingListener(`follows ${variation}`), handler);
}
