import type { Handle } from "./values";

/** What the servers have for a player: envelopes with gifts, and messages of the player's journey. */
export interface PlayerMessageOperations {
  JsEnvelopeManagerGet(): Handle;
  JsEnvelopeManagerAddCollectGiftPopup(manager: Handle): void;
  /** The number of all envelopes, or only of those that can be claimed. */
  JsEnvelopeManagerGetNumEnvelopes(manager: Handle, claimAvailable: boolean): number;

  /** `deliver` gets each message with its content as JSON text. */
  JsJourneyManager_Subscribe(owner: Handle, deliver: (message: Handle, payload: string) => void): void;
  JsAsyncMessage_Consume(message: Handle): void;
}
