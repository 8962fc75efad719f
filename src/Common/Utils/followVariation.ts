import { ClientConfigManagerV2 } from "#Common/Utils/ClientConfigManagerV2";
import { lastingListener } from "#Common/Utils/lastingListener";

/** Hears of a variation for as long as the client runs. There is one such handler for each. */
export function followVariation(variation: string, handler: (value: any) => void) {
  ClientConfigManagerV2.AddSimpleVariation(variation, lastingListener(`follows ${variation}`), handler);
}
