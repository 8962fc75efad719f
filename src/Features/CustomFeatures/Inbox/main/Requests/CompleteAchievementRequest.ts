import { engine } from "#engine";
import { AchievementRequest } from "#Features/CustomFeatures/Inbox/main/Requests/AchievementRequest";

/** Reports one step of an achievement; `endpoint` is one like "rate-us/complete". */
export class CompleteAchievementRequest extends AchievementRequest {
  constructor(endpoint: string, envelopeId: string) {
    super("CompleteAchievementRequest", engine.eRequestAction.eRA_POST, endpoint);
    this.AddAdditionalParam("envelopeId", envelopeId);
  }
}
