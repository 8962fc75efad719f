import { CRespinGame } from "#GameScene/Game/RespinGame/RespinGame";
import {
  CDimmableRollsManager,
  CGame,
  CRespinConfig,
  CRespinElementBase,
  CRespinUIManager,
  type ElementParams,
  type Handle,
  type ReelsRecord,
  type RespinRestore,
  type RespinTrigger,
} from "#PublicInterface";

/** The reels with what the chests on them are worth, in total bets. */
type TreasureReels = ReelsRecord & { values?: number[] };

/** A chest, worth what `m_treasures` says for its reel. */
class Chest extends CRespinElementBase {
  override GetCopy(): Chest {
    return new Chest(this.GetProxyCopy(), this.m_elementParams, this.m_updateRateEverySpin, this.m_respinGame);
  }

  override SetRoll(indexRoll: number) {
    this.SetRate((this.m_game as TreasureHunt).m_treasures[indexRoll] ?? 0);
    super.SetRoll(indexRoll);
  }
}

/**
 * A machine with the respin bonus: chests stay on the reels until no respins are left, and are opened then. The machine
 * hands the server's records to the bonus, and calls it whenever the reels have stopped; the bonus does the rest.
 */
export class TreasureHunt extends CGame {
  readonly m_hunt = new CRespinGame(this);
  /** What the chest on each reel is worth, in total bets. */
  m_treasures: number[] = [];

  override SetGame(game: Handle) {
    super.SetGame(game);
    this.AddChild(this.m_hunt);
  }

  override CreateRollsManager() {
    return new CDimmableRollsManager(this);
  }

  override CreateElement(xmlElement: Handle, elementParams: ElementParams) {
    const isChest = elementParams.attrs.type === "chest";
    if (isChest) return new Chest(xmlElement, elementParams, false, this.m_hunt);
    return super.CreateElement(xmlElement, elementParams);
  }

  override ParseReels(reels: TreasureReels | null) {
    this.m_treasures = reels?.values ?? [];
    super.ParseReels(reels);
  }

  // The hunt starts after the spin that won it, or when the player returns to it, and goes on whenever the reels stop

  override ParseBonus(response: RespinTrigger) {
    super.ParseBonus(response);
    if (!this.PrepareHunt(response.bonus?.init?.reels)) return;
    this.m_hunt.Init(response);
  }

  override CheckShowBonusPopup() {
    if (this.m_hunt.IsTriggered()) this.StartHunt();
    else super.CheckShowBonusPopup();
  }

  override RestoreBonus(record: RespinRestore) {
    super.RestoreBonus(record);
    if (this.PrepareHunt(record.init?.reels)) this.m_hunt.Restore(record);
  }

  override GameIsReady() {
    super.GameIsReady();
    if (this.m_hunt.IsRestore()) this.StartHunt();
  }

  override EndStopRoll(): boolean {
    this.ContinueHunt();
    return true;
  }

  /** Continues the hunt also when chests stand on all reels: then no reel turns, and `EndStopRoll` isn't called. */
  override FinishPrepareElements() {
    super.FinishPrepareElements();
    this.ContinueHunt();
  }

  private ContinueHunt() {
    if (this.m_hunt.IsInProgress() && this.GetRollsManager()!.GetIsAllRollsStoped()) this.m_hunt.ContinueRespin();
  }

  /** Takes over the chests on the reels. Returns false for other bonuses, which come without chests. */
  private PrepareHunt(reels?: TreasureReels): boolean {
    if (!reels?.values) return false;
    this.m_treasures = reels.values;
    this.SetResizeRollsValue(reels);
    return true;
  }

  private StartHunt() {
    const panel = new CRespinUIManager(new CRespinConfig(this.GetConfigFile()), "ae_hunt", this.GetSkin());
    this.m_hunt.LoadResources(panel);
    this.m_hunt.StartRespin();
  }
}
