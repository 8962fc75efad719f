import { CCasinoSceneManager } from "#CasinoSceneManager";
import { flyInboxCoins } from "#Common/MarketingHandlers/SkuDelegates/flyInboxCoins";
import { InboxGroupDelegate } from "#Common/SkuDelegates/InboxGroupDelegate";
import type { InboxGroup, InboxScreen } from "#Common/SkuDelegates/inboxTypes";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { StringWithDotsFromDouble } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { JPromise } from "#CorvelFramework/JPromise";
import type { Vector } from "#engine";

const OVERLAY = "Data/Graphics/PopUps/Inbox/InboxItem/collect_coins.xae";

/** Shows the sum of all coin gifts that were collected at once, and flies it in one flight. */
export class InboxCoinsGroupDelegate extends InboxGroupDelegate {
  override OnClaimed(group: InboxGroup, inbox: InboxScreen): JPromise {
    const sum = this.m_grouppedSkus.reduce((total, { rewardObject }) => total + rewardObject.amount, 0);
    const overlay = CAEPlayer.CreateAutoDelete(OVERLAY);
    if (!overlay || overlay.IsEmpty()) {
      overlay?.Delete();
      return this.LaunchShooting(group.GetShootingPosition(), sum);
    }
    for (const label of overlay.FindFontLabels("collect_value")) label.SetText(StringWithDotsFromDouble(sum, true));
    overlay.FirstLayer("collect")?.DboxAlignment();
    overlay
      .GetCompitem()
      ?.GetAEEvent("start_shoot")
      ?.SetOnHandler(this, () => {
        const start = overlay.FirstLayer("ph_shooting")!.GetGlobalFromLocalCoord([0, 0]);
        this.LaunchShooting(start, sum).finally(this, () => {
          inbox.RecreateFBO();
          if (overlay.proxy) overlay.NextLoopPoint();
        });
      });
    CCasinoSceneManager.Get().AddChild(overlay);
    overlay.SetPosition(group.GetShootingPosition()).SetScale(inbox.GetScale());
    overlay.NextLoopPoint();
    return new JPromise(this, (resolve) => {
      overlay.SetOnDeleteHandler(this, () => resolve());
    });
  }

  LaunchShooting(startPos: Vector, coinsAmount: number): JPromise {
    return flyInboxCoins(this, coinsAmount, startPos);
  }
}
