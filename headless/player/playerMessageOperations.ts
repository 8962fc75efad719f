/*
 * Connects the client to the player's gifts and to journey messages, which reach the subscribers
 * as an object with its JSON text and last until consumed.
 */
import type { PlayerMessageOperations } from "#engine/playerMessage";
import { Environment } from "../environment/Environment";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { Envelopes } from "./Envelopes";
import { Journey, type JourneyMessage } from "./Journey";

export function playerMessageOperations(world: World): PlayerMessageOperations {
  return {
    JsEnvelopeManagerGet: () => world.get(Envelopes),
    JsEnvelopeManagerAddCollectGiftPopup: () => world.get(Environment).opened.push("collect gift"),
    // Of three envelopes with one claimable, the count is 1 with `claimAvailable` and 3 without
    // it.
    JsEnvelopeManagerGetNumEnvelopes: ({ envelopes }: Envelopes, claimAvailable) =>
      envelopes.filter(({ isClaimable }) => isClaimable || !claimAvailable).length,

    JsJourneyManager_Subscribe: (owner: EngineObject, deliver) => world.get(Journey).onMessage.add(owner, deliver),
    JsAsyncMessage_Consume: (message: JourneyMessage) => message.delete(),
  };
}
