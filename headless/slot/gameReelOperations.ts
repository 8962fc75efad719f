import type { GameReelOperations } from "#engine/gameReels";
import type { World } from "../World";
import type { EngineGame } from "./EngineGame";
import { initReels, readReels } from "./results";
import { SlotMachines } from "./SlotMachines";
import { preparing } from "./spinning";

/** Seconds for which the winning lines are shown, unless the game gives a time. */
const LINES_TIME = 1.5;

export function gameReelOperations(world: World): GameReelOperations {
  const machines = world.get(SlotMachines);
  let symbolSize = 100;

  return {
    JsGameNumRolls: (game: EngineGame) => game.machine.reels,
    JsGameNumElementsInRoll: (game: EngineGame, index) => game.reels?.rolls[index]?.rows ?? game.machine.rows,
    JsGameInitRolls: (game: EngineGame) => game.showWheels(),
    JsGameResizeRollsManager: (game: EngineGame) => game.resizeReels(),
    JsGameGetResizeRollsValue: (game: EngineGame) => JSON.stringify(game.resizedReels),
    JsGameSetResizeRollsValue: (game: EngineGame, text) => {
      game.resizedReels = JSON.parse(text);
    },
    JsGameStopAllRolls: (game: EngineGame) => game.reels?.stopAtOnce(),

    JsGameGetTypeElement: (game: EngineGame, id) => game.templates[id]?.type ?? "",
    JsGameGetElement: (game: EngineGame, id) => game.templates[id]?.client.active ?? null,
    JsGameGetElementCopyWithoutSequence: (game: EngineGame, index, id) => {
      const kind = id < 0 ? game.randomSymbol() : id;
      const copy = game.templates[kind]?.copyForReel();
      copy?.call("SetRoll", index);
      return copy?.client.active ?? null;
    },
    JsGameGetRandomElementId: (game: EngineGame) => game.randomSymbol(),
    JsGameGetSizeElement: (index) => machines.game?.reels?.rolls[index]?.size[0] || symbolSize,
    JsGameSetDefaultSizeElement: (_game, size) => {
      symbolSize = size;
    },
    // The machine has one set of symbols.
    JsGame_AddAlternativeElements: () => {},
    JsGame_RemoveAlternativeElements: () => {},

    JsGameInitReels: (game: EngineGame, text) => initReels(game, JSON.parse(text)),
    JsGameParseReels: (game: EngineGame, text) => readReels(game, JSON.parse(text)),
    JsGameParseReel: (game: EngineGame, text, index) => {
      game.spin.data.wheels[index] = JSON.parse(text);
    },
    JsGame_PrepareElements: (game: EngineGame) => game.run(preparing(game)),
    // There is nothing to finish: reels get their symbols as they stop.
    JsGameFinishPrepareElements: () => {},
    JsGameStartElementsTransformation: (game: EngineGame) => {
      game.transform();
    },
    JsGameFindStopCombination: (_game, elements) => elements,
    JsGameSetCombinationRoll: (game: EngineGame, elements, index) => game.sequences.find(index, elements),

    JsGameInitSymbolsSequences: (game: EngineGame, text) => game.sequences.set(JSON.parse(text)),
    JsGameGetSymbolSequencesSize: (game: EngineGame) => game.sequences.all.length,
    JsGameSetCurrentSequence: (game: EngineGame, index) => game.sequences.use(index),
    JsGameAddSequence: (game: EngineGame, sequence) => {
      game.sequences.all.push(sequence);
    },
    JsGame_SaveSequences: (game: EngineGame) => game.sequences.save("game"),
    JsGame_RestoreSequencesFromSaved: (game: EngineGame) => game.sequences.restore("game"),
    JsGame_SaveBaseSequences: (game: EngineGame) => game.sequences.save("base"),
    JsGame_RestoreBaseSequencesFromSaved: (game: EngineGame) => game.sequences.restore("base"),
    JsGameSetRollElements: (game: EngineGame) => game.showSequence(),
    JsGameRollElementsDecrement: (game: EngineGame, index) => game.sequences.turn(index, -1),
    JsGameRollElementsIncrement: (game: EngineGame, index) => game.sequences.turn(index, 1),
    JsGameRollElements_Size: (game: EngineGame) => game.sequences.strips.length,
    JsGameRollElements_ElementSize: (game: EngineGame, index) => game.sequences.strips[index]?.length ?? 0,
    JsGameRollElements_ElementGetIndexElement: (game: EngineGame, position, index) =>
      game.sequences.at(index, position),
    JsGameRollElements_PushBack: (game: EngineGame, index) => {
      game.sequences.strips[index]?.push(game.randomSymbol());
    },

    JsGameSetSlotFire: (game: EngineGame, isEnabled) => {
      game.hasSlotFire = isEnabled;
    },
    JsGameIsSlotFireOn: (game: EngineGame, index) => game.hasSlotFire && Boolean(game.reels?.rolls[index]?.isSpinning),
    JsGameIsPlayScatter: (game: EngineGame, id, limit, secondId) =>
      (game.reels?.symbols ?? []).filter((symbol) => symbol.id === id || (secondId && symbol.id === secondId)).length >=
      limit,
    JsGameShowActiveLines: (game: EngineGame) => game.linesManager.activateAll(),
    JsGameShowActiveLinesAnim: (game: EngineGame, _flags, fixedTime) => {
      game.linesManager.activateAll();
      return fixedTime || (game.spin.data.win ? LINES_TIME : 0);
    },
    JsGameDontShow5OfAKind: (game: EngineGame) => {
      game.kept.isFiveOfAKindHidden = true;
    },

    // Reels stop at the same pace on every combination.
    JsGameSetStopCombinationMultplier: () => {},
  };
}
