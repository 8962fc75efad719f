import { engine } from "#engine";
import type { CompositeAction } from "../actions/EngineAction";
import { Action, EngineRequest } from "../network/EngineRequest";
import { Dialogs, ErrorPopup } from "../popups/dialogs";
import { behind } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";
import { PlayerAccount } from "../services/PlayerAccount";
import type { World } from "../World";
import { Bets } from "./Bets";
import { type EngineControlPanel, LockSource } from "./EngineControlPanel";
import type { EngineReels } from "./EngineReels";
import type { EngineRoll } from "./EngineRoll";
import { EngineSpin } from "./EngineSpin";
import type { EngineSymbol } from "./EngineSymbol";
import { Flow, type Steps, type Wait } from "./Flow";
import { GamePopups } from "./GamePopups";
import { type Machine, machine } from "./machine";
import { ADDRESS, type GameInfo, type PlayRequest } from "./SlotServer";

const SKIN_CHANGE_TIME = 0.5;

/**
 * The slot machine that is open. Each step is offered to the client's game object, whose own forms hand most of them
 * back to the engine, so a game can change or decline every one.
 *
 * Opening: the server describes the machine - the class of the game is made and bound - panel, paytable, reels and
 * symbols - first data - skin - the game's own set-up - end of loading - ready.
 *
 * Spin: press on the panel - `SpinStart` - bet - server - result parsed - reels stop one by one - symbols transform -
 * wins and balance - popups - the next spin that comes by itself.
 */
export class EngineGame extends EngineSprite {
  machine: Machine = machine();
  readonly bets = this.world.get(Bets);
  readonly spin = new EngineSpin(this.world);
  readonly popups = new GamePopups(this);
  panel: EngineControlPanel | null = null;
  reels: EngineReels | null = null;
  payTable: EngineSprite | null = null;
  /** One per kind; the reels hold copies. */
  templates: EngineSymbol[] = [];

  /** The server's whole answer to the last spin, and the game information in it. */
  response = "null";
  gameInfo = "null";

  isReady = false;
  isRespin = false;
  isSkinChanging = false;
  readonly onSkinChanged = this.handlers();
  /** What the game has the machine wait for once the reels stand. */
  waitAfterStop: CompositeAction | null = null;

  constructor(world: World) {
    super(world);
    this.spin.game = this;
    this.addChild(this.spin);
  }

  /** Takes steps of the machine, as long as the game lives. */
  run(steps: Steps) {
    new Flow(this, steps);
  }

  // Opening

  open(machine: Machine) {
    this.machine = machine;
    this.bets.setLines(machine.lines.length);
    this.run(this.opening());
  }

  private *opening(): Steps {
    const info = yield* this.ask("open");
    if (!info) return this.showConnectionError();
    this.makeClientObject();
    this.pass("InitParseInternal", info);
    this.makePanel();
    this.payTable = behind(this.call("CreatePayTable"));
    this.makeReels();
    this.makeSymbols();
    this.pass("InitReelsInternal", info.reels ?? { wheels: [] });
    this.call("InitSkin");
    this.call("InitCustomSkinPos");
    this.pass("InitFeaturesInternal", info.features ?? {});
    this.pass("InitPotsInternal", info.pots ?? []);
    this.pass("InitJackpotsInternal", info.jackpots ?? {});
    this.pass("InitAdditionalGameDataInternal", info.AdditionalGameData ?? {});
    this.call("InitCustom");
    if (info.bonusGameRestore) this.pass("RestoreFreeSpinsInternal", info.bonusGameRestore);
    this.call("EndLoad", true);
    this.call("PlayWelcomeSound");
    this.step("GameIsReady", () => this.becomeReady());
  }

  becomeReady() {
    if (this.isReady) return;
    this.isReady = true;
    this.world.root.raise(engine.EVENT_ON_GAME_READY);
    this.goOn();
  }

  private makeClientObject() {
    const Class = engine.global_objects.games?.[this.machine.engineId];
    const object = Class && this.world.guard(() => new Class());
    if (!object) return;
    this.client.active = object;
    this.call("SetGame", this);
  }

  private makePanel() {
    this.panel = behind(this.call("CallCreateControlPanel", null));
  }

  private makeReels() {
    const reels = behind<EngineReels>(this.call("CreateRollsManagerInternal"));
    if (!reels) return;
    this.reels = reels;
    reels.game = this;
    this.addChild(reels);
    for (let index = 0; index < this.machine.reels; index++) {
      const roll = behind<EngineRoll>(reels.call("CreateRollInternal", index));
      if (!roll) continue;
      reels.rolls[index] = roll;
      reels.addChild(roll);
      roll.call("InitInternal", [], null, "{}");
    }
  }

  private makeSymbols() {
    const kinds = this.machine.symbols.map((attrs, id) => ({ attrs: { id, ...attrs } }));
    const made = kinds.map((kind) => this.call("CreateElementInternal", kind, JSON.stringify(kind)));
    this.templates = made.map((object) => behind<EngineSymbol>(object)).filter((symbol) => symbol !== null);
  }

  // Spin

  /** Starts a spin, unless one runs or the balance is too low; the answer says whether it did. */
  startSpin(): boolean {
    const { spin, player } = this;
    if (!this.isReady || !spin.isCompleted || this.isRespin) return false;
    const bet = spin.isFreeSpin ? 0 : this.bets.total;
    if (bet > player.balance) {
      spin.stopAutoSpin();
      return false;
    }
    spin.isCompleted = false;
    player.balance -= bet;
    if (spin.isAutoSpin && !spin.isFreeSpin && this.call("IsAutoSpinsDecrementAllowed") !== false) spin.autoSpins--;
    this.run(this.spinning(bet));
    return true;
  }

  private *spinning(bet: number): Steps {
    this.lockPanel(true);
    this.reels?.start();
    const info = yield* this.ask("spin");
    if (!info) return this.abandonSpin(bet);
    this.parse(info);
    if (this.reels) yield* this.reels.stop();
    yield this.transform();
    this.call("FinishPrepareElementsInternal");
    yield () => isOver(this.waitAfterStop);
    this.showWin();
    yield* this.popups.afterSpin();
    this.completeSpin();
  }

  /** The records are filled where the game's own forms call back, so a game that declines a step gets nothing. */
  private parse(info: GameInfo) {
    this.player.serverBalance = info.balance;
    this.call("ResetSpinResponseJson");
    this.pass("ParseSpinInternal", info);
    this.pass("ParseWinsInternal", info.wins);
    this.pass("ParseReelsInternal", info.reels);
  }

  /** Lets the symbols change and answers how long the longest of them takes. */
  transform(): number {
    const times = this.reels?.symbols.map((symbol) => Number(symbol.call("StartTransformationBeforeFlow") ?? 0)) ?? [];
    return Math.max(0, ...times);
  }

  private showWin() {
    const { player, panel, spin } = this;
    panel?.call("SetWinInternal", spin.data.win);
    const shown = this.step("OnSpinCompleted", () => player.serverBalance, player.serverBalance);
    player.balance = typeof shown === "number" ? shown : player.serverBalance;
  }

  private completeSpin() {
    const { spin } = this;
    spin.isCompleted = true;
    this.lockPanel(false);
    if (spin.isAutoSpin && !spin.autoSpins && !spin.isFreeSpin) spin.stopAutoSpin();
    this.goOn();
  }

  /** No usable answer came: the bet goes back and the player hears of it. */
  private abandonSpin(bet: number) {
    const { spin, player, reels } = this;
    player.balance += bet;
    for (const roll of reels?.rolls ?? []) roll.isSpinning = false;
    spin.isCompleted = true;
    spin.stopAutoSpin();
    this.lockPanel(false);
    this.showConnectionError();
  }

  /** Starts the next free spin or auto-spin, once nothing holds it back. Whatever may have held it calls this. */
  goOn() {
    this.world.later(() => {
      const { spin, panel } = this;
      const isDue = spin.isFreeSpin ? spin.freeSpins.last > 0 : spin.autoSpins > 0;
      if (!isDue || this.isDying || !spin.isCompleted || this.isSkinChanging || panel?.isSpinLocked) return;
      this.step("SpinStart", () => this.startSpin());
    });
  }

  // Symbols, skin, bonus

  /** Puts copies of the kinds into the cells of a reel, from the top. */
  fill(roll: EngineRoll, ids: number[]) {
    for (const [cell, id] of ids.entries()) {
      const symbol = this.templates[id]?.copyForReel();
      if (symbol) roll.place(cell, symbol);
    }
  }

  /** The change takes its time; then the panel is free again, and those who wait for the new skin hear of it. */
  changeSkin(_isFreeSpin: boolean) {
    this.isSkinChanging = true;
    this.run(this.changingSkin());
  }

  private *changingSkin(): Steps {
    yield SKIN_CHANGE_TIME;
    this.isSkinChanging = false;
    this.panel?.unlock(LockSource.game);
    this.onSkinChanged.run();
    this.goOn();
  }

  startBonus() {}

  // Small helpers

  private get player() {
    return this.world.get(PlayerAccount);
  }

  /** Hands data to an entry point of the game, as JSON text. */
  private pass(entryPoint: string, data: unknown) {
    this.call(entryPoint, JSON.stringify(data ?? null));
  }

  private lockPanel(isLocked: boolean) {
    const { panel } = this;
    panel?.step("LockControlPanelInternal", () => {}, isLocked, true, LockSource.spin);
  }

  /** Asks the game server; null when no usable answer comes. */
  private *ask(command: PlayRequest["command"]): Generator<Wait, GameInfo | null> {
    const { bets, machine, spin } = this;
    const call: PlayRequest = { command, gameId: machine.gameId, bet: bets.total, bonusToken: spin.data.bonusCode };
    const settings = { action: Action.eRA_POST, postServer: ADDRESS, url: JSON.stringify(call) };
    const request = Object.assign(new EngineRequest(this.world), settings);
    let isAnswered = false;
    for (const kind of ["success", "error"] as const) {
      request.setResponder(kind, this, () => {
        isAnswered = true;
      });
    }
    request.send();
    yield () => isAnswered;
    this.response = request.response ?? "null";
    const info = infoIn(this.response);
    this.gameInfo = JSON.stringify(info);
    return info;
  }

  private showConnectionError() {
    this.world.get(Dialogs).showError(new ErrorPopup(this.world), 1);
  }
}

function infoIn(response: string): GameInfo | null {
  try {
    return JSON.parse(response)?.result?.gameInfo ?? null;
  } catch {
    return null;
  }
}

/** A sequence that stays on its node is over when it has run empty. */
function isOver(action: CompositeAction | null): boolean {
  return !action || action.isDeleted || !action.children.length;
}
