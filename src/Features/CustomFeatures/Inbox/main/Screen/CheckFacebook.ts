import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import { CheckFacebookHasPermission } from "#Common/SignIn/FBPermissionsHandler";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { once } from "#CorvelFramework/Utils/once";
import { engine } from "#engine";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";
import { CGameScene } from "#GameScene/CGameScene";
import { CLobby } from "#Lobby/CLobby";
import { CPopUpFbLimitedLogin } from "#PopUp/Actions/CPopUpFbLimitedLogin";
import { CFriendPopup } from "#PopUp/Friends/CFriendPopup";

/** Leads from the inbox to the gifts for friends. */
export function CheckFacebook(screen: InboxMainScreen) {
  if (CLobby.Get()) CheckFbInLobby(screen);
  else if (CGameScene.Get()) CheckFbInGame(screen);
}

/** Closes the inbox, then shows the friends. Their popup asks by itself for the permission to see them. */
export function CheckFbInLobby(screen: InboxMainScreen) {
  if (!screen.proxy) return;
  const { eGifts } = engine.EFriendsPopupType;
  screen.SetOnDeleteHandler(CCasinoSceneManager.Get(), () =>
    CFriendPopup.GetInstance()?.CheckPermissionsAndShow(eGifts),
  );
  screen.OnClose();
}

/** Closes the inbox, then shows the friends. On Facebook, the player must first let the client see them. */
export function CheckFbInGame(screen: InboxMainScreen) {
  if (!screen.proxy || screen.isClosing) return;
  const root = CCasinoSceneManager.Get();
  const user = CUser.Get();
  if (user.GetIsFacebook() && !CheckFacebookHasPermission("user_friends")) {
    if (user.GetIsLimitedLogin()) return root.AddPopUp(new CPopUpFbLimitedLogin());
    CCasinoSceneManager.AddFriendsPermissionPopup();
    const askAgain = once(() => CheckFbInGame(screen));
    root.SetOnGotFriendsPermissionHadler(screen, askAgain);
    return;
  }
  const showFriends = () => CFriendPopup.Get()?.Show(engine.EFriendsPopupType.eGifts);
  screen.SetOnDeleteHandler(root, () => root.AddAction(new CActionRunEvent(root, showFriends)));
  screen.OnClose();
}
