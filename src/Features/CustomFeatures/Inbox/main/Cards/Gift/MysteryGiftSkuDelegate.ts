import { CCasinoSceneManager } from "#CasinoSceneManager";
import { COIN_FLIGHT, PlayerBalance } from "#Common/PlayerBalance";
import { claimedAmount } from "#Common/SkuDelegates/claimedAmount";
import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { type InboxCard, InboxItemType, type InboxScreenInterface } from "#Common/SkuDelegates/inboxTypes";
import { CMovingCoin } from "#Common/Widgets/CMovingCoin";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd } from "#CorvelFramework/GraphicsLoader/play";
import { JPromise } from "#CorvelFramework/JPromise";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { engine, type Vector } from "#engine";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

/** The scales of a coin along its way to the balance. */
const LANDSCAPE_SCALES = [
  0.5, 0.7, 0.8, 0.9, 1.1, 1.2, 1.2, 1.2, 1.3, 1.3, 1.3, 1.3, 1.2, 1.1, 1.1, 1, 0.8, 0.6, 0.5, 0.5,
];
const PORTRAIT_SCALES = [0.5, 0.6, 0.8, 0.8, 0.8, 0.9, 0.9, 0.95, 1, 1, 1, 1, 1, 1, 0.9, 0.8, 0.6, 0.6, 0.5, 0.5];

/** Opens a big box in the middle of the screen, out of which the coins fly to the balance. */
export class MysteryGiftSkuDelegate extends InboxSkuDelegate {
  override Supports(type: string): boolean {
    return type === InboxItemType.GIFT;
  }

  /** The promise settles when the box has played. */
  override OnClaimed(_skuData: any, claimResponse: any, _item: InboxCard, inbox: InboxScreenInterface): JPromise {
    const amount = claimedAmount(claimResponse);
    return new JPromise(this, (resolve) => {
      const [width, height] = CSprite.GetScreenSize();
      const box = new CAEPlayer("Data/Graphics/PopUps/Gifts/Inbox/MisteryGift/Big_box.xae");
      CCasinoSceneManager.Get().AddChild(box);
      box.SetPosition([width / 2, height / 2]).SetScale(inbox.GetScale());
      this.flyCoins(box, amount);
      box.FirstNumLabel("num_gift")?.SetPrefix("").SetShowPoints(true).SetNum(amount);
      callAtEnd(box, () => {
        box.Delete();
        resolve();
      });
    });
  }

  private flyCoins(box: CAEPlayer, amount: number) {
    const root = CCasinoSceneManager.Get();
    const isLandscape = root.IsLandscapeOrientation();
    const [x, y] = CSprite.GetScreenSize().map((side) => side / 2) as Vector;
    const middle: Vector = [x + 50 + 70 * engine.GetRandomF(0, 1), y + 100 * engine.GetRandomF(0, 1)];
    const panel = CTopPanel.Get();

    const coins = new CMovingCoin();
    root.AddChild(coins);
    const layer = box.FirstLayer("coins_layer");
    if (layer) coins.DrawAfter(layer);
    coins.SetOpacity(0);
    coins.SetScalingParam(isLandscape ? LANDSCAPE_SCALES : PORTRAIT_SCALES);
    this.AddAction(ACTION_WAIT_AND_RUN_EVENT(1, this, () => coins.ActivateVisible()));
    coins.SetStartDelay(0);
    coins.SetGraphics("Data/Graphics/Particles/coinFlying.xae");
    coins.SetQuantity(25);
    const start: Vector = isLandscape ? [x - 50, y - 100] : [x - 20, y - 50];
    coins.SetMovingPositions(start, middle, panel ? panel.GetBalanceCoinPosition() : [x, 2 * y]);
    coins.JsMovingSetTime(1);
    coins.Run();

    if (!panel) {
      coins.AddHandlerForEvent(engine.EVENT_LAST_COIN_MOVE_COMPLETE, root, () => root.UpdateUserInfo());
      return;
    }
    const balance = new PlayerBalance();
    coins.SetName(COIN_FLIGHT);
    coins.AddHandlerForEvent(engine.EVENT_FIRST_COIN_MOVE_COMPLETE, this, () => {
      // The engine may keep the node once the coins have landed: it must not count as a flight any more.
      coins.SetName("");
      // By now there may be another top panel.
      CTopPanel.Get()?.SetPause(false);
      balance.count(amount, 1);
      balance.add(amount, undefined, true);
    });
  }
}
