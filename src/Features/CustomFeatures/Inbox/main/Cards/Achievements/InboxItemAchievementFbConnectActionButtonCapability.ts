import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CDownloadManager } from "#Common/ArchiveManager/Downloader";
import { CUser } from "#Common/CUser";
import type { CRequest } from "#Common/Requests/CRequest";
import { CRequestManager } from "#Common/Requests/CRequestManager";
import { CRequestLoginDialog } from "#Common/Requests/Init/CRequestLoginDialog";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import { AchievementActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Achievements/AchievementActionButtonCapability";
import { CAchievementSucessPopup } from "#Features/CustomFeatures/Inbox/main/Cards/Achievements/CAchievementSucessPopup";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { EnvelopeState } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { CPopUpError } from "#PopUp/Actions/CPopUpError";
import { CPopUpMessage } from "#PopUp/Actions/CPopUpMessage";

const isConnected = () => CUser.GetActiveSocialCredentials().includes(engine.User.eKezSocialLoginType.eFacebook);

/**
 * Rewards the player for connecting the account with Facebook: they sign in there, the servers prepare for it, the
 * client signs them in anew, and the reward is claimed for the account of that login.
 */
export class InboxItemAchievementFbConnectActionButtonCapability extends AchievementActionButtonCapability {
  override GetButtonPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/butn_fb.xae");
  }

  override OnActionButtonClick() {
    if (isConnected() || CPopUpMessage.ShowPopUpFacebookDisabled()) return;
    this.flow.lock();
    this.flow.startLoading();
    const user = CUser.Get();
    user.SetPrevUid(user.GetUid());
    this.CreateLoginRequest();
  }

  /** Opens the Facebook login. Afterwards, another player than before may be signed in. */
  CreateLoginRequest() {
    const request = new CRequestLoginDialog();
    const end = this.flow.whileThere(() => this.OnDidLoginDialog(request));
    request.SetResponser(this.item.View!, end).SetResponserError(this.item.View!, end);
    AddRequest(request);
  }

  OnDidLoginDialog(request: CRequest) {
    const isAnswered = typeof engine.JsRequestGetResponse(handleOf(request)) === "string";
    if (isAnswered && CUser.Get().GetIsFacebook()) {
      CDownloadManager.Get().ChooseGameToDownload();
      return this.TryConnectByFacebookConnect();
    }
    this.UpdateFacebookEnd();
    if (!isAnswered) {
      this.report("ACHIEVEMENT_FB_CONNECT_LOGIN_REQUEST_EMPTY_RESPONSE", { requestUrl: request.GetURL() });
    }
  }

  UpdateFacebookEnd() {
    this.flow.end();
    this.item.View!.SetIsTouchesOn(true);
  }

  TryConnectByFacebookConnect() {
    this.flow.startLoading();
    this.ask(
      "fb-connect/init",
      () => this.OnResponseOk(),
      (request) => this.OnResponseFailed(request),
    );
    this.track(EnvelopeState.eInitialized);
  }

  OnResponseOk() {
    this.flow.end();
    CUser.Get().CreateLoginProcess(CCasinoSceneManager.Get(), () => this.OnLoginProcessEnd(), true);
  }

  OnResponseFailed(request: CRequest) {
    showError(engine.eErrorType.eET_FacebookConnectInvalidCredential);
    this.reportRequest("ACHIEVEMENT_FB_CONNECT_COMPLETE_REQUEST_FAILED", request);
    CRequestManager.Get()?.LogoutFacebook();
    this.item.screen!.Close();
  }

  OnLoginProcessEnd() {
    const user = CUser.Get();
    if (user.GetUid() === user.GetPrevUid() && !isConnected()) return;
    this.ask("fb-connect/complete", (request) => this.OnResponseCompleteOk(request));
  }

  /** Shows the outcome, then leaves the inbox. The card needs no removal: in the lobby, its envelope gets hidden. */
  OnResponseCompleteOk(request: CRequest) {
    const response = request.GetResponse();
    const root = CCasinoSceneManager.Get();
    const leave = () => this.leaveInbox();
    if (!this.isRewarded(response)) {
      showError(engine.eErrorType.eET_inboxAchievementError)?.SetOnCloseHandler(root, leave);
      return;
    }
    this.track(EnvelopeState.eClaimed);
    root.UpdateUserInfo();
    this.show(new CAchievementSucessPopup(true, response.coinsAmount)).SetOnCloseHandler(root, leave);
  }
}

function showError(type: number) {
  const text = "An error has occurred, please contact support";
  return CPopUpError.AddPopup(type, 1, engine.eErrorAction.eEA_doNothing, text);
}
