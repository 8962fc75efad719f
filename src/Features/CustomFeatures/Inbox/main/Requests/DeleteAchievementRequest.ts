import { addressPart } from "#Common/Requests/addressPart";
import { engine } from "#engine";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { AchievementRequest } from "#Features/CustomFeatures/Inbox/main/Requests/AchievementRequest";

/** The player doesn't want the reward of an achievement. */
export class DeleteAchievementRequest extends AchievementRequest {
  constructor(envelope: JEnvelope) {
    super("DeleteAchievementRequest", engine.eRequestAction.eRA_DELETE, addressPart(envelope.GetId()));
  }
}
