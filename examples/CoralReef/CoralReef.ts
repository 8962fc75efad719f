import type { CPayTableBase } from "#PublicInterface";
import { FreeSpinsEndPopup, FreeSpinsWonPopup } from "./popups";
import { TreasureHunt } from "./TreasureHunt";

/** What the server adds to the game information for this machine. */
interface ReefInfo {
  paytable?: unknown;
  /** The player's pearls after the spin. */
  pearls?: number;
}

/**
 * A machine under the sea. Every spin may bring pearls, which the skin counts; clams turn into another symbol, as the
 * data of the machine says; free spins have popups of their own; chests start a treasure hunt.
 */
export class CoralReef extends TreasureHunt {
  m_payTableData: unknown = null;
  m_pearls = 0;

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

  override ParseSpin({ pearls = this.m_pearls }: ReefInfo) {
    this.m_pearls = pearls;
  }

  /** The pearls are counted before the popups of the spin come. */
  override StartShowPopups() {
    this.ShowPearls();
    super.StartShowPopups();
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
