import { engine } from "#engine";
import type { EnginePopup } from "../popups/EnginePopup";
import { PopupQueue } from "../popups/PopupQueue";
import { behind } from "../scene/ClientObjects";
import type { EngineGame } from "./EngineGame";
import type { Steps } from "./Flow";
import { FREE_SPINS } from "./SlotServer";

/** The kinds of popups after a spin, in the order in which they are offered. */
export const popupChecks = [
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

export type PopupCheck = (typeof popupChecks)[number];

/** The popups of a machine. After a spin each kind is offered in its turn, and the machine waits for a popup to go. */
export class GamePopups {
  /** The popup that the machine waits for. */
  current: EnginePopup | null = null;
  private isStarted = false;

  constructor(private readonly game: EngineGame) {}

  *afterSpin(): Steps {
    const { game } = this;
    this.isStarted = false;
    game.step("StartShowPopups", () => this.start());
    // A game may let its own animations end first.
    yield () => this.isStarted;
    for (const check of popupChecks) {
      game.step(check, () => this.offer(check));
      yield () => this.current === null;
    }
    game.step("EndShowPopups", () => {});
  }

  start() {
    this.isStarted = true;
  }

  /** The engine's own answer to one check. It has no popups for the others. */
  offer(check: PopupCheck) {
    const { game } = this;
    const { data, freeSpins, isFreeSpin } = game.spin;
    if (check === "CheckShowRetriggerPopup" && isFreeSpin && freeSpins.extra) this.announceExtraFreeSpins();
    if (check === "CheckShowBonusPopup" && data.bonusId > 0 && data.bonusId !== FREE_SPINS) this.startBonus();
    if (check !== "CheckShowFreeSpinPopup") return;
    if (!isFreeSpin && data.bonusId === FREE_SPINS) this.startFreeSpins();
    if (isFreeSpin && !freeSpins.last) this.endFreeSpins();
  }

  /** Shows what a factory of the game made; without a popup the machine goes on at once. */
  show(made: unknown, then: () => void) {
    const { game } = this;
    const popup = behind<EnginePopup>(made);
    if (!popup) return then();
    this.current = popup;
    game.world.get(PopupQueue).add(popup);
    game.onDelete.add(popup, () => popup.delete());
    popup.onDelete.add(game, () => {
      this.current = null;
      then();
    });
  }

  private startFreeSpins() {
    const { game } = this;
    game.spin.data.currentBonusId = game.spin.data.bonusId;
    game.raise(engine.EVENT_GAME_FREE_SPIN_START_POPUP_OPEN);
    this.show(game.call("CreatePopUpBonusFreespin"), () => game.spin.startFreeSpins());
  }

  private announceExtraFreeSpins() {
    const { game } = this;
    game.raise(engine.EVENT_GAME_FREE_SPIN_EXTRA_POPUP_OPEN);
    this.show(game.call("CreatePopUpExtraFreespin"), () => {});
  }

  private endFreeSpins() {
    const { game } = this;
    const hook = game.spin.freeSpins.totalWin ? "CreatePopUpFreeSpinEnd" : "CreatePopUpFreeSpinEndBadLuckInternal";
    this.show(game.call(hook), () => {
      game.spin.endFreeSpins();
      game.raise(engine.EVENT_GAME_FREE_SPIN_END_POPUP_CLOSED);
    });
  }

  private startBonus() {
    const { game } = this;
    game.raise(engine.EVENT_GAME_BONUS_START_POPUP_OPEN);
    this.show(game.call("CreatePopUpStartBonusInternal"), () => game.startBonus());
  }
}
