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

/** Seconds after which an announcement goes by itself during auto-spin. */
const READING_TIME = 3;

/** A popup of the running slot machine, with a layout and with sounds for its coming and going. */
export class GamePopup extends EnginePopup {
  declare readonly client: ClientObjects<GamePopupCalls>;
  layout = new Player(this.world);
  private sounds: { open?: EngineSound; close?: EngineSound } = {};

  override load(path: string): Player {
    this.layout.delete();
    this.layout = super.load(path);
    return this.layout;
  }

  /** The sound waits for its moment. */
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

  /** The client takes part in the deletion. */
  protected override leave() {
    this.step("OnDelete", () => this.delete());
  }

  /** The player presses the space key. */
  pressSpace() {
    if (this.isOpen && !this.world.root.isSpacebarLocked) this.step("OnSpaceInternal", () => this.dismiss());
  }

  /** In a browser the background is as large as the window. */
  widenBack(name: string) {
    if (engine.OS !== engine.OS_EMSCRIPTEN) return;
    for (const back of findSources(this.layout, SourceKind.ET_Sprite, name || "fadeBackground")) {
      back.size = [...this.world.root.size];
    }
  }
}

/** What the player has shared with his social network, by the kinds of the feed. */
export class SharedResults {
  readonly feeds: number[] = [];
}

/** A popup whose result the player may share. */
export class SharePopup extends GamePopup {
  feed = 0;
  /** Whether the player is asked at all. */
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

/** Announces free spins. During auto-spin it goes by itself, and always where its art has no button to press. */
export class FreeSpinStartPopup extends SharePopup {
  startsAfterClose = true;
  closesInAutoSpin = true;
  closing: EngineAction | null = null;

  protected override opened() {
    super.opened();
    const hasButton = findSources(this.layout, SourceKind.ET_Button, "*").length > 0;
    if (hasButton && !(this.closesInAutoSpin && this.spin?.isAutoSpin)) return;
    this.closing = new SequenceAction(this.world, [
      new WaitingAction(this.world, READING_TIME),
      new RunEventAction(this.world, () => this.start()),
    ]);
    this.addAction(this.closing);
  }

  /** The free spins start now, or when the popup has gone. */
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
  /** Only who has signed in to the social network can share. */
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

/** The engine runs it alone; its owner hears of the back key. */
export class SpecialGamePopup extends GamePopup {
  readonly onBack = this.handlers();

  protected override goBack(): boolean {
    this.onBack.run();
    return true;
  }
}
