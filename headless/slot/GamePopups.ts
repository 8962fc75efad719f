import { engine } from "#engine";
import type { ClientObject } from "#engine/client";
import { EnginePopup } from "../popups/EnginePopup";
import { PopupQueue } from "../popups/PopupQueue";
import { behind } from "../scene/ClientObjects";
import type { EngineBonusGame } from "./EngineBonusGame";
import type { EngineGame } from "./EngineGame";
import type { Steps } from "./Flow";
import type { ChoiceAnswer } from "./protocol";
import { SlotMachines } from "./SlotMachines";
import { isOver } from "./spinning";

/** The kinds of popups after a spin, in the order in which they are offered. */
const checks = [
  "CheckShowCustomActions",
  "CheckShow123Popup",
  "CheckShow5ofAKindPopup",
  "CheckShowBigWinPopup",
  "CheckShowVarnoJackpotPopup",
  "CheckShowCollectingFeaturePopup",
  "CheckShowZQCelebration",
  "CheckShowSarrowinChest",
  "CheckShowClickMeFeature",
  "CheckShowRetriggerPopup",
  "CheckShowBonusPopup",
  "CheckShowFreeSpinPopup",
] as const;

export type PopupCheck = (typeof checks)[number];

/** Celebrates a big win, and closes by itself. */
export class SpecialWinsPopup extends EnginePopup {
  override open() {
    super.open();
    this.world.later(() => this.dismiss(), 2);
  }
}

/** The popups of a machine. After a spin each kind is offered in turn; the machine waits until a popup has closed. */
export class GamePopups {
  /** The popup that the machine waits for. */
  current: EnginePopup | null = null;
  private isStarted = false;

  constructor(private readonly game: EngineGame) {}

  *afterSpin(): Steps {
    const { game } = this;
    this.isStarted = false;
    game.step("StartShowPopups", () => this.start());
    // A game may let its own animations end before it calls `StartShowPopups` of its base class.
    const { missing } = game.world;
    const baseCall = `no base call of StartShowPopups from ${game.client.active?.constructor.name}`;
    if (!this.isStarted) missing.add(baseCall);
    yield () => this.isStarted;
    missing.delete(baseCall);
    for (const check of checks) {
      if (check === "CheckShowBonusPopup") yield () => isOver(game.waitBonusPopup);
      game.step(check, () => this.offer(check));
      yield () => !this.current && !this.hasBonusStarted;
    }
    game.step("EndShowPopups", () => {});
  }

  start() {
    this.isStarted = true;
  }

  /** Shows the popup of a check, if the spin calls for one. For checks that aren't named here, the engine has none. */
  offer(check: PopupCheck) {
    const { spin } = this.game;
    if (check === "CheckShowBigWinPopup" && spin.data.showSpecialWinPopup) this.celebrate();
    if (check === "CheckShowRetriggerPopup" && spin.isFreeSpin && spin.freeSpins.extra) this.announceExtraFreeSpins();
    if (check === "CheckShowBonusPopup" && spin.data.bonusId > 0 && !spin.hasWonFreeSpins) this.startBonus();
    if (check !== "CheckShowFreeSpinPopup") return;
    if (spin.isFreeSpin && !spin.freeSpins.last) this.endFreeSpins();
    else if (!spin.isFreeSpin && spin.hasWonFreeSpins) this.startFreeSpins();
  }

  /** Shows the popup that the game has made, and calls `then` when it has closed. Without a popup, calls it at once. */
  private show(made: ClientObject | null | undefined, then = () => {}) {
    const { game } = this;
    const popup = behind<EnginePopup>(made);
    if (!popup) return then();
    this.current = popup;
    game.onDelete.add(popup, () => popup.delete());
    popup.onDelete.add(game, () => {
      this.current = null;
      if (game.isDying) return;
      then();
      game.raise(engine.EVENT_GAME_POPUP_CLOSED);
    });
    game.raise(engine.EVENT_GAME_POPUP_OPEN);
    game.world.get(PopupQueue).add(popup);
  }

  private celebrate() {
    this.game.spin.data.showSpecialWinPopup = false;
    this.show(this.game.call("CreateSpecialWins"));
  }

  private announceExtraFreeSpins() {
    const { game } = this;
    const wasMuffled = game.kept.isMuffled;
    game.raise(engine.EVENT_GAME_FREE_SPIN_EXTRA_POPUP_OPEN);
    if (game.call("IsMuteBgMusicDuringExtraFreespin")) game.muffle(true);
    this.show(game.call("CreatePopUpExtraFreespin"), () => game.muffle(wasMuffled));
  }

  private startFreeSpins() {
    const { game } = this;
    const { data } = game.spin;
    data.currentBonusId = data.bonusId;
    game.raise(engine.EVENT_GAME_FREE_SPIN_START_POPUP_OPEN);
    this.show(game.call("CreatePopUpBonusFreespin"), () => game.spin.startFreeSpins());
  }

  private endFreeSpins() {
    const { game } = this;
    const hasWon = game.spin.freeSpins.totalWin > 0;
    // The popup for free spins without a win raises this event itself.
    if (hasWon) game.raise(engine.EVENT_GAME_FREE_SPIN_END_POPUP_OPEN);
    const factory = hasWon ? "CreatePopUpFreeSpinEnd" : "CreatePopUpFreeSpinEndBadLuckInternal";
    this.show(game.call(factory), () => {
      game.spin.endFreeSpins();
      game.raise(engine.EVENT_GAME_FREE_SPIN_END_POPUP_CLOSED);
    });
  }

  private startBonus() {
    const { game } = this;
    game.raise(engine.EVENT_GAME_BONUS_START_POPUP_OPEN);
    this.show(game.call("CreatePopUpStartBonusInternal"), () => this.startBonusGame());
  }

  /** Starts the game's bonus game; one that was left goes on with `lastAnswer`. */
  startBonusGame(lastAnswer?: ChoiceAnswer) {
    const { game } = this;
    const bonusGame = behind<EngineBonusGame>(game.call("CreateBonusGame"));
    const { scene } = game.world.get(SlotMachines);
    if (!scene || !bonusGame) return;
    scene.setBonusGame(bonusGame);
    scene.prepareBonusGame(lastAnswer ? JSON.stringify(lastAnswer) : "");
  }

  /** Whether a bonus game or respins run; the spin waits for their end. */
  private get hasBonusStarted(): boolean {
    const { game } = this;
    return game.isRespin || Boolean(game.world.get(SlotMachines).scene?.bonusGame);
  }
}
