import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { CUser } from "#Common/CUser";
import { CRequest } from "#Common/Requests/CRequest";
import { AddRequest, RemoveRequest } from "#Common/Requests/RequestQueue";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CNode } from "#CorvelFramework/CNode";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { keptInstance, statics } from "#CorvelFramework/Utils/kept";
import { isRecord } from "#CorvelFramework/Utils/records";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { eEVENT } from "#JEventsIds";
import { CLobby } from "#Lobby/CLobby";
import { CWebViewPopup } from "#PopUp/CWebViewPopup";
import { CPromoSequence } from "#PromoSequence";
import type { ChatConfiguration, UnreadMessages } from "#servers/chat";

declare module "#engine/globalObjects" {
  interface Statics {
    murmelSdk?: typeof MurmelSdk;
    murmelSdkInstance?: MurmelSdk;
  }
}

/** The least `pollingTimeout`, in seconds: the service must not be flooded, whatever it asks for. */
const MIN_POLLING_TIMEOUT = 1;

/** The common parameter "murmel". */
interface MurmelSettings {
  baseUrl?: string;
  host?: string;
  webSocketHost?: string;
  fileUploadHost?: string;
  view_configs_url?: string;
  unread_messages_url?: string;
  studioId?: string | number;
  queryParams?: object;
}

/**
 * The in-app chat. Whenever the player has come into the lobby it asks the chat service how often to look for unread
 * messages, and does so from then on; the chat itself is a web page in a popup.
 */
export class MurmelSdk extends CNode {
  settings: MurmelSettings = {};
  /** Holds the player's tokens: it must not reach a log line. */
  openPageUrl = "";
  viewConfigsUrl = "";
  unreadMessagesUrl = "";
  /** Seconds from an answer to the next question. */
  pollingTimeout = 10;
  configRequest: CRequest | null = null;
  pollRequest: CRequest | null = null;
  pollAction: CAction | null = null;
  /** The number of unread messages that was last announced. */
  messagesAmount = 0;
  webViewPopup: CWebViewPopup | null = null;

  constructor() {
    super();
    this.SetName("MurmelSdk");
    const root = CCasinoSceneManager.Get();
    const sequence = CPromoSequence.Get();
    sequence?.AddHandlerForEvent(engine.EVENT_PROMO_SEQUENCE_FINISHED, this, () => this.OnPromoSequenceFinish());
    root.AddHandlerForEvent(engine.EVENT_OPEN_MURMEL_PAGE, this, () => this.OpenWebView());
    root.GetEventsNode().AddHandlerForJEvent(eEVENT.EVENT_OPEN_MURMEL_PAGE, this, () => this.OpenWebView());
  }

  /** Called once this code file is loaded. */
  static Create() {
    keptInstance("murmelSdkInstance", MurmelSdk, undefined, statics());
  }

  OnPromoSequenceFinish() {
    if (!CLobby.Get()) return;
    this.FillSettings();
    this.GetConfigs();
  }

  FillSettings() {
    const settings = CCommon.GetParam("murmel");
    if (!isRecord(settings)) return;
    this.settings = settings;
    this.openPageUrl = pageUrl(settings);
    this.viewConfigsUrl = this.settings.view_configs_url ?? "";
    this.unreadMessagesUrl = this.settings.unread_messages_url ?? "";
  }

  // Unread messages: requests that fail don't end the polling

  GetConfigs() {
    this.deletePollAction();
    if (this.configRequest) RemoveRequest(this.configRequest);
    this.configRequest = null;
    if (!this.viewConfigsUrl) return;
    this.configRequest = this.createPost(this.viewConfigsUrl, "", () => this.OnGetConfigs());
    AddRequest(this.configRequest);
  }

  OnGetConfigs() {
    const answer: ChatConfiguration | null = this.readAnswer(this.configRequest, "OnGetConfigs");
    this.configRequest = null;
    const interval = answer?.pollFrequencyMillis;
    if (typeof interval === "number") this.pollingTimeout = Math.max(interval * 0.001, MIN_POLLING_TIMEOUT);
    if (isRecord(answer?.queryParams)) this.settings.queryParams = answer.queryParams;
    this.SendPollRequest();
  }

  SendPollRequest() {
    this.deletePollAction();
    if (this.pollRequest) RemoveRequest(this.pollRequest);
    this.pollRequest = null;
    if (!this.unreadMessagesUrl) return;
    const roomName = `room_${this.settings.studioId}_${CUser.Get().GetUid()}`;
    const body = JSON.stringify({ roomName, status: "IN_GAME" });
    this.pollRequest = this.createPost(this.unreadMessagesUrl, body, () => this.OnPollRequest());
    AddRequest(this.pollRequest);
  }

  OnPollRequest() {
    const answer = this.readAnswer(this.pollRequest, "OnPollRequest");
    this.pollRequest = null;
    if (typeof answer?.amount === "number" && typeof answer.hasMore === "boolean") this.UnreadMessagesChanged(answer);
    this.AddPollAction();
  }

  AddPollAction() {
    this.deletePollAction();
    this.pollAction = ACTION_WAIT_AND_RUN_EVENT(this.pollingTimeout, this, () => {
      this.pollAction = null;
      this.SendPollRequest();
    });
    // On the root: engines may run only actions of nodes that are in the scene, and the chat isn't.
    CCasinoSceneManager.Get().AddAction(this.pollAction);
  }

  UnreadMessagesChanged({ amount, hasMore }: UnreadMessages) {
    if (!hasMore && amount <= this.messagesAmount) return;
    const news = { newMessagesAmount: amount - this.messagesAmount };
    CCasinoSceneManager.Get().GetEventsNode().RunJEventWithID(eEVENT.EVENT_MURMEL_NEW_MESSAGES, news);
    this.messagesAmount = amount;
    engine.LOG(`MurmelSdk UnreadMessagesChanged : ${amount}`);
  }

  private createPost(address: string, body: string, end: () => void): CRequest {
    const request = new CRequest();
    request.m_action = engine.eRequestAction.eRA_POST;
    request.SetNotRefresh(true);
    request.SetPostServer(address);
    request.SetURL(body);
    request.SetResponser(this, end);
    return request.SetResponserError(this, end);
  }

  /** Returns the record that the service has answered, or null. */
  private readAnswer(request: CRequest | null, operation: string): any {
    const state = request?.GetFinalState();
    if (state !== engine.eRequestFinishType.eRFT_gotResponse) {
      engine.LOG(`MurmelSdk ${operation} Response Error : ${state}`);
      return null;
    }
    const answer = request?.GetResponse();
    return isRecord(answer) ? answer : null;
  }

  private deletePollAction() {
    SAFE_DELETE_NODE(this.pollAction);
    this.pollAction = null;
  }

  // The page of the chat

  OpenWebView() {
    if (!this.openPageUrl) {
      engine.LOG("MurmelSdk OpenWebView Error : empty openPageUrl !");
      return;
    }
    if (this.webViewPopup) return;
    // Somebody else may have signed in.
    this.openPageUrl = pageUrl(this.settings);
    const popup = new CWebViewPopup(false);
    this.webViewPopup = popup;
    popup.SetName("MurmelWebViewPopUp");
    popup.SetTitle("MURMEL");
    popup.SetOnDeleteHandler(this, () => this.OnWebViewPopUpDelete());
    popup.SetOnEndLoadUrl(this, () => this.OnEndLoadPopupUrl());
    popup.OpenLink(this.openPageUrl);
    const { State_to_Pause, eDisplayPriority_Replace, POPUP_LEVEL__HI } = engine;
    CCasinoSceneManager.Get().AddPopUp(popup, State_to_Pause, eDisplayPriority_Replace, POPUP_LEVEL__HI);
  }

  OnWebViewPopUpDelete() {
    this.webViewPopup = null;
  }

  /** Closes the popup at an address with "exitCode=USER_CANCELED&". Only the last code with an "&" counts. */
  OnEndLoadPopupUrl() {
    const url = this.webViewPopup?.GetCurrentUrl() ?? "";
    const code = /^.*exitCode=([^&]*)&/s.exec(url)?.[1];
    if (code === undefined) return;
    engine.LOG(`MurmelSdk OnEndLoadUrl : exitCode = ${code}`);
    if (code === "USER_CANCELED") this.webViewPopup?.OnClose();
  }
}

function pageUrl({ baseUrl = "", host = "", webSocketHost = "", fileUploadHost = "" }: MurmelSettings): string {
  const user = CUser.Get();
  const player = `user=${user.GetUid()}&session=${user.GetSessionToken()}&pass=${user.GetKezSessionToken()}`;
  return `${baseUrl}${player}&host=${host}&webSocketHost=${webSocketHost}&fileUploadHost=${fileUploadHost}`;
}

statics().murmelSdk = MurmelSdk;
