import { addressPart } from "#Common/Requests/addressPart";
import { engine } from "#engine";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { AchievementRequest } from "#Features/CustomFeatures/Inbox/main/Requests/AchievementRequest";

/** Throws away the envelope of an achievement when the player doesn't want the reward. */
export class DeleteAchievementRequest extends AchievementRequest {
  constructor(envelope: JEnvelope) {
    super("DeleteAchievementRequest", engine.eRequestAction.eRA_DELETE, addressPart(envelope.GetId()));
  }
}
