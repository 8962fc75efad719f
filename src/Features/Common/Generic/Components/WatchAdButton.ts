import { CAdsManager } from "#Common/Ads/CAdsManager";
import { watchAd } from "#Common/Ads/watchAd";
import type { CNode } from "#CorvelFramework/CNode";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { JEvent, raiseForAll } from "#CorvelFramework/JEvent";
import { GenericButton, type GenericButtonOptions } from "#Features/Common/Generic/Components/GenericButton";
import type { AdButtonCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";

/**
 * Shows an ad when pressed, and raises `onAdSuccess` or `onAdFailed` once for each ad. The popup may close before that,
 * so give the reward in a listener that stays, such as the feature.
 */
export class WatchAdButton extends GenericButton {
  declare readonly options: GenericButtonOptions & { isLeftToOwner: boolean };
  readonly onAdSuccess: JEvent;
  readonly onAdFailed: JEvent;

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
    watchAd(
      () => CAdsManager.Show(),
      (isWatched) => {
        raiseForAll(isWatched ? this.onAdSuccess : this.onAdFailed);
        this.setEnable(true);
      },
    );
  }
}
