import { engine } from "#engine";
import { EngineControlPanel } from "../controlPanel/EngineControlPanel";
import type { EnginePayTable } from "../controlPanel/EnginePayTable";
import { MainScreen } from "../lobby/MainScreen";
import { EngineReels } from "../reels/EngineReels";
import { EngineRoll } from "../reels/EngineRoll";
import { EngineSymbol } from "../reels/EngineSymbol";
import { behind } from "../scene/ClientObjects";
import { askServer } from "./askServer";
import type { EngineGame } from "./EngineGame";
import type { Steps } from "./Flow";
import { type BonusInfo, FREE_SPINS } from "./protocol";
import { initReels, restoreBonus } from "./results";

/** Opens a machine, in the order that game classes rely on. */
export function* opening(game: EngineGame): Steps {
  const info = yield* askServer(game, "open");
  if (!info) return game.showConnectionError();
  game.world.get(MainScreen).refreshPlayer();

  game.spin.loadSounds();
  makeGameObject(game);
  game.pass("InitParseInternal", info);
  makePanel(game);
  game.setPayTable(behind<EnginePayTable>(game.call("CreatePayTable")));
  makeReels(game);
  makeSymbols(game);
  game.pass("InitReelsInternal", info.reels ?? { wheels: game.machine.wheels }, (reels) => initReels(game, reels));

  game.skin.fit();
  game.call("InitSkin");
  game.call("InitCustomSkinPos");
  game.pass("InitFeaturesInternal", info.features ?? {});
  game.pass("InitPotsInternal", info.pots ?? []);
  game.pass("InitJackpotsInternal", info.jackpots ?? {});
  game.pass("InitAdditionalGameDataInternal", info.AdditionalGameData ?? {});
  game.call("InitCustom");

  // A game may have something of its own to download.
  yield () => (game.call("GetDependencyResolutionProgress") ?? 1) >= 1;

  const { bonusGameRestore: bonus } = info;
  const entryPoint = bonus?.id === FREE_SPINS ? "RestoreFreeSpinsInternal" : "RestoreBonusInternal";
  if (bonus) game.pass(entryPoint, bonus, () => restoreBonus(game, bonus));
  game.step("EndLoad", () => game.endLoad(), !game.isBonusWaiting);
  game.call("PlayWelcomeSound");
  game.step("GameIsReady", () => game.becomeReady());
  if (bonus) yield* resuming(game, bonus);
}

/** Resumes a bonus game that was left, before the reels can be spun. Respins and free spins go on by themselves. */
function* resuming(game: EngineGame, bonus: BonusInfo): Steps {
  yield () => game.isReady;
  const { isBonusWaiting, popups } = game;
  if (game.isRespin || !game.step("CheckForLoadingBonusInternal", () => isBonusWaiting)) return;
  game.lockForSpin(true);
  game.pass("BonusGameRestoreInternal", bonus, () => popups.startBonusGame(bonus.answer));
  yield () => !game.isBonusPlayed;
  game.lockForSpin(false);
}

/** Makes the object of the machine's registered class. Without one, the engine makes every part itself. */
function makeGameObject(game: EngineGame) {
  const Class = engine.global_objects.games?.[game.machine.engineId];
  if (!Class) game.world.missing.add(`no game class with the engine id ${game.machine.engineId}`);
  const object = Class && game.world.guard(() => new Class());
  if (!object) return;
  game.client.active = object;
  game.call("SetGame", game);
}

function makePanel(game: EngineGame) {
  const made = behind<EngineControlPanel>(game.call("CallCreateControlPanel", game.lineButtons));
  game.panel = made ?? new EngineControlPanel(game.world).build(game.lineButtons, "", "");
  game.addChild(game.panel);
  game.panel.checkUltraBet();
}

function makeReels(game: EngineGame) {
  const reels = behind<EngineReels>(game.call("CreateRollsManagerInternal")) ?? new EngineReels(game.world);
  game.reels = reels;
  reels.game = game;
  game.addChild(reels);
  const node = { rows: game.machine.rows };
  reels.document = { default: Array(game.machine.reels).fill(node) };
  for (let index = 0; index < game.machine.reels; index++) {
    const made = behind<EngineRoll>(reels.call("CreateRollInternal", index));
    const roll = made ?? Object.assign(new EngineRoll(game.world), { index, stopIndex: index });
    reels.add(roll);
    roll.call("InitInternal", game.machine.wheels[index] ?? [], node, JSON.stringify(node));
  }
}

function makeSymbols(game: EngineGame) {
  for (const [id, attrs] of game.machine.symbols.entries()) {
    const kind = { attrs: { id, ...attrs } };
    const made = behind<EngineSymbol>(game.call("CreateElementInternal", kind, JSON.stringify(kind)));
    game.addTemplate(made ?? new EngineSymbol(game.world).describe(kind));
  }
}
