import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CFacebookShareOptionPopup } from "#PopUp/GamePlayPopUp/CFacebookShareOptionPopup";

/** Shows at the end of a bonus game what it has won. */
export class CPopUpEndBonus extends CFacebookShareOptionPopup {
  constructor(
    typeShowAnim: number | CProxy = engine.TypeShowAnim.eScaleAnim,
    isFadeInWindow = true,
    feedType = engine.eShareFeedType.eSFT_winFreeSpins,
  ) {
    super(
      isInstance(typeShowAnim, CProxy)
        ? typeShowAnim
        : new OwnProxy(engine.JsPopUpEndBonus(typeShowAnim, isFadeInWindow, feedType)),
    );
  }

  /** Does the same as the collect button. */
  CollectPressed() {
    engine.JsPopUpEndBonusCollectPressed(this.engineHandle);
  }

  SetTotalWin(totalWin: number) {
    engine.JsPopUpEndBonusSetTotalWin(this.engineHandle, totalWin);
  }

  override OnDelete() {
    engine.JsPopUpEndBonusOnDelete(this.engineHandle);
  }
}
