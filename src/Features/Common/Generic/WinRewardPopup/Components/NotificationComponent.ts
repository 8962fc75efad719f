/*
 * Shows a notice in the corner of the screen, with an icon in its placeholder, and removes it
 * after `waitingTime`. `init` does all of this in one go, and `delete` ends it early. Without art
 * `resource` stays null, and the other methods then have nothing to act on.
 */
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CFile } from "#CorvelFramework/File/CFile";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playOn } from "#CorvelFramework/GraphicsLoader/play";
import { showPlayer } from "#CorvelFramework/GraphicsLoader/showPlayer";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { Vector } from "#engine";
import { WinRewardBaseComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WinRewardBaseComponent";
import type { WinRewardPopupCustomizeParams } from "#Features/Common/Generic/WinRewardPopup/WinRewardPopupCustomizeParams";

/** Says that rewards went into the inbox, over everything else on the screen. It deletes itself after some seconds. */
export class NotificationComponent extends WinRewardBaseComponent {
  constructor(
    readonly customizeParams: WinRewardPopupCustomizeParams["notificationParams"],
    readonly scale: Vector,
  ) {
    super();
  }

  override get isNeedClearByChangeStates(): boolean {
    // The notice has its own lifetime, so the next state must not take it away.
    return false;
  }

  override init() {
    const { notificationPath } = this.customizeParams;
    if (!notificationPath || !new CFile(notificationPath).IsExist()) return;
    const root = CCasinoSceneManager.Get();
    this.resource = new CAEPlayer(notificationPath);
    // The parent is the scene manager, so the notice isn't a node of the popup.
    root.AddChild(this.resource);
    this.resource.SetScale(this.scale).SetPosition(root.GetScreenSize());
    this.initIcon();
    this.play();
  }

  initIcon() {
    const { iconPlaceholderName, iconPath } = this.customizeParams;
    showPlayer(this.resource?.FirstLayer(iconPlaceholderName), iconPath);
  }

  play() {
    const { resource } = this;
    if (!resource) return;
    // Plays the rest of the art first, and deletes the notice only at its end.
    const leave = () => playOn(resource, () => this.delete());
    resource.AddAction(ACTION_WAIT_AND_RUN_EVENT(this.customizeParams.waitingTime, resource, leave));
  }

  delete() {
    SAFE_DELETE_NODE(this.resource);
    // Makes a repeated call harmless.
    this.resource = null;
  }
}
