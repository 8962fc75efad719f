import { CGameScene, type CPayTableBase, eKezBundleId, OwedRewards } from "#PublicInterface";
import { FreeSpinsEndPopup, FreeSpinsWonPopup, PearlsSoldPopup } from "./popups";
import { TreasureHunt } from "./TreasureHunt";

/** What the server adds to the game information for this machine. */
interface ReefInfo {
  paytable?: unknown;
  /** How many pearls the player has. */
  pearls?: number;
  /** The coins for which the player's pearls were sold. The balance in the server's answer has them already. */
  pearlCoins?: number;
}

/**
 * A machine under the sea. Every spin may bring pearls, which the skin counts, and the machine waits while a popup
 * sells them; clams turn into another symbol, as the data of the machine says; free spins have popups of their own;
 * chests start a treasure hunt.
 */
export class CoralReef extends TreasureHunt {
  m_payTableData: unknown = null;
  m_pearls = 0;
  m_pearlCoins = 0;
  /** The coins that the player hasn't collected yet. They are credited also when the machine closes. */
  m_owedRewards?: OwedRewards;

  override InitParse({ paytable = null, pearls = 0 }: ReefInfo): boolean {
    this.m_payTableData = paytable;
    this.m_pearls = pearls;
    return true;
  }

  override CreatePayTable(): CPayTableBase {
    const payTable = this.BaseCreatePaytable();
    payTable.ParsePayTableData(this.m_payTableData);
    return payTable;
  }

  override InitSkin() {
    this.ShowPearls();
  }

  override ParseSpin({ pearls = this.m_pearls, pearlCoins = 0 }: ReefInfo) {
    this.m_pearls = pearls;
    this.m_pearlCoins = pearlCoins;
  }

  /** Returns the balance to show after the spin, without `m_pearlCoins`: those come when `PearlsSoldPopup` closes. */
  override OnSpinCompleted(balance: number): number {
    if (this.m_pearlCoins) {
      this.m_owedRewards = new OwedRewards(this);
      this.m_owedRewards.add([{ skuId: eKezBundleId.Coins, skuData: { amount: this.m_pearlCoins } }]);
    }
    return super.OnSpinCompleted(balance) - this.m_pearlCoins;
  }

  /** Shows the new number of pearls, and sells them before the other popups of the spin open. */
  override StartShowPopups() {
    this.ShowPearls();
    if (!this.m_pearlCoins) return super.StartShowPopups();
    const popup = new PearlsSoldPopup(this.m_pearlCoins);
    popup.SetOnPopUpDeleteHandler(this, () => {
      this.m_owedRewards?.settle();
      super.StartShowPopups();
    });
    CGameScene.AddPopUpGame(popup);
  }

  override CreatePopUpBonusFreespin(): FreeSpinsWonPopup {
    return new FreeSpinsWonPopup(this.GetSpin().GetFreeSpinData().all);
  }

  override CreatePopUpFreeSpinEnd(): FreeSpinsEndPopup {
    return new FreeSpinsEndPopup(this.GetSpin().GetFreeSpinData().totalWin);
  }

  private ShowPearls() {
    this.GetSkin().FirstNumLabel("pearls")?.SetNum(this.m_pearls);
  }
}
