/*
 * Translates the client's calls on the reels, on single reels and on the layer of fixed symbols
 * into calls on EngineReels, EngineRoll and FixedSymbols. A reel is made first, then added to the
 * manager, and gets its symbols from the game, either at set-up or when it stops. State stays in
 * these objects, and operations that look up a reel or symbol return its active client object
 * instead of the engine object. Calls that would merely shape movement or drawing are accepted and
 * do nothing.
 */
import type { ReelOperations } from "#engine/reels";
import type { Player } from "../compositions/Player";
import { numbered } from "../numbered";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { EngineGame } from "../slot/EngineGame";
import { SlotMachines } from "../slot/SlotMachines";
import type { EngineSound } from "../sound/EngineSound";
import type { World } from "../World";
import { EngineReels, type ReelEntry } from "./EngineReels";
import { CELL, EngineRoll } from "./EngineRoll";
import type { EngineSymbol } from "./EngineSymbol";
import { FixedSymbols } from "./FixedSymbols";

export function reelOperations(world: World): ReelOperations {
  return {
    eRollsManagerOrderDirection: numbered(["leftBottom", "leftTop", "rightBottom", "rightTop"]),

    JsRollsManager: () => new EngineReels(world),
    JsRollsManagerInit: (reels: EngineReels, wheels) => reels.show(wheels),
    // Sets the size before filling, so that the game fills a reel that already has its final
    // number of rows. The size comes from the document entry under `rollsName` and `rollId`; if
    // either is missing, the reel keeps its present rows.
    JsRollsManagerInitRollFromXml: (reels: EngineReels, roll: EngineRoll, elements, rollsName, rollId) => {
      roll.resize(reels.document[rollsName]?.[rollId]?.rows ?? roll.rows);
      reels.game?.fill(roll, elements);
    },
    // Hands out text, so a client that parses and changes it doesn't alter the document from which
    // JsRollsManagerInitRollFromXml reads the rows.
    JsRollsManagerGetDocumentRoll: (reels: EngineReels) => JSON.stringify(reels.document),
    JsRollsManagerResizing: (reels: EngineReels, wheels) => reels.show(wheels),
    // Gives null both for an index without a reel and for a reel without an active client object.
    JsRollsManagerGetRoll: (reels: EngineReels, index) => reels.rolls[index]?.client.active ?? null,
    JsRollsManager_Rolls_PushBack: (reels: EngineReels, roll: EngineRoll) => reels.add(roll),
    JsRollsManagerGetRollsSize: (reels: EngineReels) => reels.rolls.length,
    JsRollsManager_GetRollsLayer: (reels: EngineReels) => reels.layer,
    JsRollsManager_GetRollsLayerScale: (reels: EngineReels) => reels.layer.scale,
    // The order of drawing makes no difference without a screen.
    JsRollsManagerReOrderElements: () => {},

    JsRollsManagerActivateLine: (reels: EngineReels, lineIndex, allHeights) => reels.showWin(lineIndex, allHeights),
    JsRollsManagerClearActiveElements: (reels: EngineReels) => reels.clearWin(),

    JsRollsManager_StartSpin: (reels: EngineReels) => reels.start(),
    JsRollsManager_SetUseJsBeginRollStop: (reels: EngineReels, use) => {
      reels.tellsBeginStop = use;
    },
    JsRollsManagerGetIsAllRollsStoped: (reels: EngineReels) => reels.areStopped,
    JsRollsManager_SetUseJsGetIsAllRollsStoped: (reels: EngineReels, use) => {
      reels.asksAllStopped = use;
    },
    JsRollsManagerIsExtremeStop: (reels: EngineReels) => reels.isExtremeStop,
    JsRollsManagerSetOnExtremeStopHandler: (reels: EngineReels, listener: EngineObject, callback) =>
      reels.onExtremeStop.add(listener, callback),
    JsRollsManagerSetSoundStop: (reels: EngineReels, sound: EngineSound, index) => reels.stopSounds.set(index, sound),
    // Kept apart from the ordinary stop sounds: JsRollsManager_GetSoundStop doesn't find a sound
    // set here.
    JsRollsManagerSetSoundStopFreeSpin: (reels: EngineReels, sound: EngineSound, index) =>
      reels.freeSpinStopSounds.set(index, sound),
    JsRollsManager_GetSoundStop: (reels: EngineReels, index) => reels.stopSounds.get(index) ?? null,

    JsRollsManagerGetLayerButton: (reels: EngineReels) => reels.buttons,
    JsRollsManagerHasRollButton: (reels: EngineReels) => reels.buttons !== null,
    JsRollsManagerRollButtonsSetActive: (reels: EngineReels, active) => {
      if (reels.buttons) reels.buttons.isActive = active;
    },
    // The button goes into the list, which serves switching and deleting, and also under the reels
    // as a child.
    JsRollsManagerAddButtonFS: (reels: EngineReels, button: EngineSprite) => {
      reels.freeSpinButtons.push(button);
      reels.addChild(button);
    },
    // `splice(0)` empties the list and returns the buttons it held, so deleted buttons are no
    // longer counted or switched by the two operations below.
    JsRollsManagerDeleteAllButtonsFS: (reels: EngineReels) => {
      for (const button of reels.freeSpinButtons.splice(0)) button.delete();
    },
    JsRollsManagerHasRollButtonFs: (reels: EngineReels) => reels.freeSpinButtons.length > 0,
    JsRollsManagerRollButtonsFsSetActive: (reels: EngineReels, active) => {
      for (const button of reels.freeSpinButtons) button.isActive = active;
    },

    // The stop index starts equal to the reel's own index, so reel 2 begins with stop index 2
    // until JsRoll_SetStopIndex changes it. The new reel doesn't belong to the manager until
    // JsRollsManager_Rolls_PushBack adds it.
    JsRoll: (index) => Object.assign(new EngineRoll(world), { index, stopIndex: index }),
    JsRollInit: (roll: EngineRoll, _elements, node: ReelEntry) => roll.resize(node.rows),
    JsRollGetIndexRoll: (roll: EngineRoll) => roll.index,
    JsRollGetElementsSize: (roll: EngineRoll) => roll.rows,
    JsRollGetElement: (roll: EngineRoll, position) => roll.element(position)?.client.active ?? null,
    JsRollReplaceElement: (roll: EngineRoll, old: EngineSymbol, symbol: EngineSymbol) => roll.replace(old, symbol),
    JsRoll_GetLayerElements: (roll: EngineRoll) => roll.elements,
    JsRollGetDrawAfterLayer: (roll: EngineRoll, index) => roll.drawLayer(index),

    JsRollSetEnableRoll: (roll: EngineRoll, status) => {
      roll.isEnabled = status;
    },
    JsRoll_GetEnableRoll: (roll: EngineRoll) => roll.isEnabled,
    JsRoll_Spin: (roll: EngineRoll) => roll.spin(),
    // The symbols of the result must be in place before `stopped` runs, or the reel would be
    // reported as standing with the old ones.
    JsRoll_Stop: (roll: EngineRoll, elements) => {
      world.get(SlotMachines).game?.fill(roll, elements);
      roll.stopped();
    },
    // Ends the spin without new symbols, unlike JsRoll_Stop.
    JsRoll_OnStopRoll: (roll: EngineRoll) => roll.stopped(),
    JsRoll_SetStopIndex: (roll: EngineRoll, stopIndex) => {
      roll.stopIndex = stopIndex;
    },
    JsRoll_GetStopIndex: (roll: EngineRoll) => roll.stopIndex,

    JsRollSetTimeKof: ({ pace }: EngineRoll, timeKof) => {
      pace.timeCoefficient = timeKof;
    },
    JsRoll_GetTimeKof: ({ pace }: EngineRoll) => pace.timeCoefficient,
    JsRollUpdateSpinTime: ({ pace }: EngineRoll, time) => {
      pace.spinTime = time;
    },
    // Adds to the spin time, while JsRollUpdateSpinTime replaces it: after an update to 2, adding
    // 1 gives 3.
    JsRollAddTime: ({ pace }: EngineRoll, time) => {
      pace.spinTime += time;
    },
    JsRollResetRollPropertys: (roll: EngineRoll) => roll.reset(),
    // Without a screen a reel spins or stands: how it moves makes no difference.
    JsRoll_NextRoll: () => {},
    JsRollsManager_OnBeginRollStop: () => {},
    JsRoll_BeginStop: () => {},
    JsRoll_CreateStoppingAnimation: () => {},
    JsRoll_SetMaxSpeed: () => {},
    JsRoll_SetAcceleration: () => {},
    JsRollSetBounce: () => {},
    JsRollSetMaxSpeedSlotFireValue: () => {},
    JsRollSetSlotFireAccelerationValue: () => {},

    // Shows the effect on the reel first, then tells the game which reel it was.
    JsRoll_SlotFire: (roll: EngineRoll) => {
      roll.showSlotFire(true);
      world.get(SlotMachines).game?.call("SlotFireFix", roll.index);
    },
    JsRoll_GetSlotfire: (roll: EngineRoll) => roll.slotFire,
    JsRoll_SetFeaturedSlotFire: (roll: EngineRoll, player: Player | null) => {
      roll.featuredSlotFire = player;
    },
    JsRoll_RemoveFeaturedSlotFire: (roll: EngineRoll) => {
      roll.featuredSlotFire = null;
    },

    // The limits must be set before symbols are fixed, because `fix` refuses cells outside them:
    // with 5 rolls and 3 rows it accepts rolls 0 to 4 and cells 0 to 2.
    JsLayerFixedElements: (game: EngineGame, rolls, rows) =>
      Object.assign(new FixedSymbols(world), { game, rolls, rows }),
    // Clearing doesn't depend on `isShow`. Hiding without `makeClearing` keeps the copies for the
    // next showing.
    JsLayerFixedElementsShowMe: (layer: FixedSymbols, isShow, makeClearing) => {
      layer.isVisible = isShow;
      if (makeClearing) layer.clear();
    },
    JsLayerFixedElementsClearMe: (layer: FixedSymbols) => layer.clear(),
    // A symbol left out arrives as undefined, which makes `fix` take the one on the reels. Null
    // doesn't trigger that default, and then nothing is placed.
    JsLayerFixedElementsFixateElement: (layer: FixedSymbols, roll, cell, isReplaceExist, isUsePosTable, symbol) =>
      layer.fix(roll, cell, isReplaceExist, isUsePosTable, symbol as EngineSymbol | undefined),
    JsLayerFixedElementsGetElement: (layer: FixedSymbols, roll, cell) => layer.at(roll, cell)?.client.active ?? null,
    JsLayerFixedElements_RemoveElement: (layer: FixedSymbols, roll, cell) => layer.remove(roll, cell),
    JsLayerFixedElements_ShowElement: (layer: FixedSymbols, isShow, roll, cell) => layer.show(isShow, roll, cell),
    // Bounds later calls of `fix`; copies already outside the new limits stay.
    JsLayerFixedElements_SetRollsAndCells: (layer: FixedSymbols, rolls, rows) => {
      Object.assign(layer, { rolls, rows });
    },
    JsLayerFixedElements_Size: (layer: FixedSymbols) => layer.count,
    // Returns false when a table exists and `force` is off, which includes a table made by
    // JsLayerFixedElementsCreateStaticPositionTable.
    JsLayerFixedElementsCreatePositionTable: (layer: FixedSymbols, force) => layer.findPlaces(force),
    // Computes the table from the cell size instead of the reels, and replaces an existing one
    // without asking. Roll 2, cell 1 gets x = 2 * width and y = -height, so higher cells have
    // lower y. `fix` uses the table just when called with `isUsePosTable`.
    JsLayerFixedElementsCreateStaticPositionTable: (layer: FixedSymbols, numRolls, elementsCount) => {
      const [width, height] = CELL;
      const cells = Array.from({ length: elementsCount }, (_, cell) => -cell * height);
      layer.places = Array.from({ length: numRolls }, (_, roll) => cells.map((y) => [roll * width, y]));
    },
  };
}
