import { CCommon } from "#Common/CGameCommon";
import { CRequestV3 } from "#Common/Requests/CRequestV3";

/** The base of the requests to the service for achievements, which the engine repeats for a while if they fail. */
export class AchievementRequest extends CRequestV3 {
  /** `resource` is the last part of the address. */
  constructor(name: string, action: number, resource: string) {
    super();
    this.SetName(name);
    this.m_action = action;
    this.SetNotRefresh(true);
    this.SetMustBePerformed(true);
    this.ConfigureCustomRetry(0, 3, 45);
    this.SetServiceApiV3(CCommon.GetParam("service_api_gw"));
    this.SetService(`/kiv-achievements/public/v1/envelopes/${resource}`);
  }
}
