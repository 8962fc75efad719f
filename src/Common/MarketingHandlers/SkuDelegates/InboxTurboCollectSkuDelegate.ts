import { CAutoCollect } from "#AutoCollect/CAutoCollect";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { CUser } from "#Common/CUser";
import { AnyCardSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/AnyCardSkuDelegate";
import { askToRestart } from "#Common/MarketingHandlers/SkuDelegates/askToRestart";
import type { ClaimDecision } from "#Common/SkuDelegates/inboxTypes";
import { JPromise } from "#CorvelFramework/JPromise";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { CLobby } from "#Lobby/CLobby";

/** Handles turbo collect for the hourly bonus. A claim restarts one that runs, so the player is asked first. */
export class InboxTurboCollectSkuDelegate extends AnyCardSkuDelegate {
  override OnPreClaim(skuData: any): JPromise<ClaimDecision> {
    const end = CUser.Get().GetStatusHourlyBonus()?.turbo_end_time;
    if (typeof end !== "number" || end <= CCommon.Get().GetServerTime()) return super.OnPreClaim(skuData);
    return askToRestart(this, {
      title: "",
      message: "Are you sure\nyou wish to continue?\nActivating this feature\nwill restart your turbo collect gift",
      type: engine.eMSG_TYPE.eMT_CHOOSE,
    });
  }

  override OnClaimed(): JPromise {
    const lobby = CLobby.Get();
    if (lobby) lobby.GetBottomPanel()?.GetWheel()?.RefreshTurboCollect(true, true);
    else if (CGame.Get() && CAutoCollect.Get()) CCasinoSceneManager.Get().UpdateUserInfo();
    return JPromise.resolve(this);
  }
}
