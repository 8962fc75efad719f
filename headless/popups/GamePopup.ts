import { engine } from "#engine";
import type { FreeSpinEndPopupCalls, GamePopupCalls } from "#engine/client";
import { RunEventAction, SequenceAction, WaitingAction } from "../actions/basicActions";
import type { EngineAction } from "../actions/EngineAction";
import { SourceKind } from "../compositions/Layer";
import { Player } from "../compositions/Player";
import { findSources } from "../compositions/search";
import { PlayerAccount } from "../player/PlayerAccount";
import type { ClientObjects } from "../scene/ClientObjects";
import { SlotMachines } from "../slot/SlotMachines";
import type { EngineSound } from "../sound/EngineSound";
import type { World } from "../World";
import { EngineCheckBox } from "../widgets/EngineCheckBox";
import { EngineNumberLabel } from "../widgets/EngineNumberLabel";
import { EnginePopup } from "./EnginePopup";

/** Seconds after which an announcement of free spins closes by itself. */
const READING_TIME = 3;

/** A popup of the running slot machine, with a layout and with sounds for opening and closing. */
export class GamePopup extends EnginePopup {
  declare readonly client: ClientObjects<GamePopupCalls>;
  layout = new Player(this.world);
  private sounds: { open?: EngineSound; close?: EngineSound } = {};

  override load(path: string): Player {
    this.layout.delete();
    this.layout = super.load(path);
    return this.layout;
  }

  /** Sets the sound for opening or closing; it is silent until then. */
  setSoundFor(moment: "open" | "close", sound: EngineSound) {
    this.sounds[moment]?.delete();
    this.sounds[moment] = sound;
    sound.stop();
    this.addChild(sound);
  }

  protected override opened() {
    this.sounds.open?.play();
  }

  protected override closed() {
    this.sounds.close?.play();
  }

  /** Deletes the popup, or lets its client object do that. */
  protected override leave() {
    this.step("OnDelete", () => this.delete());
  }

  /** Leaves the space key to the client; without a client object, it closes the popup. */
  pressSpace() {
    if (this.isOpen && !this.world.root.isSpacebarLocked) this.step("OnSpaceInternal", () => this.dismiss());
  }

  /** Makes the background as large as the window, in a browser. */
  widenBack(name: string) {
    if (engine.OS !== engine.OS_EMSCRIPTEN) return;
    for (const back of findSources(this.layout, SourceKind.ET_Sprite, name || "fadeBackground")) {
      back.size = [...this.world.root.size];
    }
  }
}

/** The kinds of feeds that the player has shared in the social network. */
export class SharedResults {
  readonly feeds: number[] = [];
}

/** A popup whose result the player may share. */
export class SharePopup extends GamePopup {
  feed = 0;
  /** Whether the result is shared when the player has ticked `shareBox`. */
  isOffered = true;
  shareBox: EngineCheckBox | null = null;
  shareLayout: Player | null = null;

  offerShare(layout: Player, isShown: boolean) {
    this.shareBox?.delete();
    this.shareBox = isShown ? new EngineCheckBox(this.world) : null;
    this.shareLayout = isShown ? layout : null;
    if (this.shareBox) layout.addChild(this.shareBox);
  }

  protected override closed() {
    super.closed();
    if (this.isOffered && this.shareBox?.isOn) this.world.get(SharedResults).feeds.push(this.feed);
  }
}

/** Announces free spins. Closes by itself if its art has no button, and during auto-spins if `closesInAutoSpin`. */
export class FreeSpinStartPopup extends SharePopup {
  startsAfterClose = true;
  closesInAutoSpin = true;
  closing: EngineAction | null = null;

  protected override opened() {
    super.opened();
    const hasButton = findSources(this.layout, SourceKind.ET_Button, "*").length > 0;
    const closesByItself = !hasButton || (this.closesInAutoSpin && this.spin?.isAutoSpin);
    if (!closesByItself) return;
    this.closing = new SequenceAction(this.world, [
      new WaitingAction(this.world, READING_TIME),
      new RunEventAction(this.world, () => this.start()),
    ]);
    this.addAction(this.closing);
  }

  /** Closes the popup. The free spins start once it has closed if `startsAfterClose`, else at once. */
  start() {
    if (!this.startsAfterClose) this.spin?.startFreeSpins();
    this.dismiss();
  }

  private get spin() {
    return this.world.get(SlotMachines).game?.spin;
  }
}

/** Shows what free spins have won. */
export class FreeSpinEndPopup extends SharePopup {
  declare readonly client: ClientObjects<FreeSpinEndPopupCalls>;
  /** Whether the player can share the result: they must have signed in to the social network. */
  get isShareWanted(): boolean {
    return this.world.get(PlayerAccount).socialLogins.includes("eFacebook");
  }

  protected override opened() {
    super.opened();
    if (this.step("ShouldAddShareCheckbox", () => this.isShareWanted)) this.offerShare(this.layout, true);
  }
}

/** Shows what a bonus has won. */
export class BonusEndPopup extends SharePopup {
  constructor(world: World) {
    super(world);
    this.onDelete.add(null, () => world.get(SlotMachines).game?.raise(engine.EVENT_GAME_BONUS_END_POPUP_CLOSED));
  }

  showWin(win: number) {
    for (const label of findSources(this.layout, SourceKind.ET_SmoothNumChangeLabel, "num_totalWin")) {
      if (label instanceof EngineNumberLabel) label.setNum(win);
    }
  }
}

/** A popup that leaves no step to its client object; the back key calls `onBack`. */
export class SpecialGamePopup extends GamePopup {
  readonly onBack = this.handlers();

  protected override goBack(): boolean {
    this.onBack.run();
    return true;
  }
}
