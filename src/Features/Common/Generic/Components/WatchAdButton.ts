import { CAdsManager } from "#Common/Ads/CAdsManager";
import { PlayerBalance } from "#Common/PlayerBalance";
import type { CNode } from "#CorvelFramework/CNode";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { JEvent } from "#CorvelFramework/JEvent";
import { GenericButton, type GenericButtonOptions } from "#Features/Common/Generic/Components/GenericButton";
import type { AdButtonCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";

/**
 * Shows an ad when it is pressed, and tells once for each ad whether it was watched. It tells that as long as `owner`
 * lives: for a popup that may close before the ad ends, take the feature.
 */
export class WatchAdButton extends GenericButton {
  declare readonly options: GenericButtonOptions & { isLeftToOwner: boolean };
  readonly onAdSuccess: JEvent;
  readonly onAdFailed: JEvent;
  #isWaiting = false;

  constructor(
    readonly owner: CNode,
    resource: CAEPlayer,
    { buttonName, buttonStateName, skipPressHandler }: AdButtonCustomizeParams,
  ) {
    const looks = { player: resource, normalBPName: buttonStateName };
    const options = { ...looks, button: buttonName, isLeftToOwner: skipPressHandler };
    super(resource, options);
    this.onAdSuccess = new JEvent(owner);
    this.onAdFailed = new JEvent(owner);
  }

  getResource(): CAEPlayer {
    return this.resource;
  }

  getButton(): CButton | null {
    return this.button;
  }

  override addEventHandlers() {
    if (!this.options.isLeftToOwner) super.addEventHandlers();
  }

  override onPressHandler() {
    if (!CAdsManager.IsAvailable()) return this.onAdFailed.RunEvent();
    this.setEnable(false);
    this.#isWaiting = true;
    const player = new PlayerBalance();
    // Another one who has signed in meanwhile has watched nothing.
    const end = () => this.#endAd(player.isShown ? this.onAdSuccess : this.onAdFailed);
    CAdsManager.SetOnShowedEvent(this.owner, end);
    CAdsManager.SetOnDidFailToDisplayAdEvent(this.owner, () => this.#endAd(this.onAdFailed));
    CAdsManager.Show();
  }

  /** The ads manager goes on telling of ads that others start: only the first notice after a press counts. */
  #endAd(event: JEvent) {
    if (!this.#isWaiting) return;
    this.#isWaiting = false;
    event.RunEvent();
    this.setEnable(true);
  }
}
