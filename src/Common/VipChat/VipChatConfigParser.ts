import { VIP_CHAT_CONSTANTS } from "#Common/VipChat/VipChatConstants";

/** What the servers set for the chat. Times in seconds. */
export interface VipChatInitParams {
  /** The folder of the chat's page, with a slash at its end. */
  webClientUrl: string;
  gatewayUrl: string;
  /** The lowest version of the application that may have the chat. */
  minVersion: string;
  /** How often the client tries to reach each file of the page. */
  webPageCheckAttempts: number;
  webPageAttemptWaitTime: number;
  /** Each further wait is longer by this factor. */
  webPageAttemptMultiplier: number;
  webPageLoadTimeout: number;
  /** How many errors are reported until the parameters come again. */
  errorLimit: number;
}

/** Reads the common parameter "vipchat". */
export class VipChatConfigParser {
  static CreateDefaultParams(): VipChatInitParams {
    return { webClientUrl: "", gatewayUrl: "", minVersion: "", ...VIP_CHAT_CONSTANTS.DEFAULT_CONFIG };
  }

  static ParseParams(params: any): VipChatInitParams {
    const initParams = VipChatConfigParser.CreateDefaultParams();
    if (!params) return initParams;
    initParams.webClientUrl = params.web_client_url || "";
    initParams.gatewayUrl = params.gw_url || "";
    initParams.minVersion = params.min_version || "";
    initParams.webPageLoadTimeout = params.web_page_load_timeout ?? initParams.webPageLoadTimeout;
    if (params.web_client) VipChatConfigParser.ParseWebClientConfig(params.web_client, initParams);
    if (params.ywt_config) VipChatConfigParser.ParseYwtConfig(params.ywt_config, initParams);
    return initParams;
  }

  static ParseWebClientConfig(webClient: any, initParams: VipChatInitParams) {
    initParams.webPageCheckAttempts = webClient.check_attempts ?? initParams.webPageCheckAttempts;
    initParams.webPageAttemptWaitTime = webClient.wait_time ?? initParams.webPageAttemptWaitTime;
    initParams.webPageAttemptMultiplier = webClient.attempt_mult ?? initParams.webPageAttemptMultiplier;
  }

  static ParseYwtConfig(ywtConfig: any, initParams: VipChatInitParams) {
    initParams.errorLimit = ywtConfig.error_limit ?? initParams.errorLimit;
  }
}
