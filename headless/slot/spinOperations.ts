import type { SpinOperations } from "#engine/spin";
import { EngineSymbol } from "../reels/EngineSymbol";
import type { EngineObject } from "../scene/EngineObject";
import type { BackgroundMusic } from "../sound/BackgroundMusic";
import type { EngineSound } from "../sound/EngineSound";
import { type EngineSpin, ExtremeStop } from "./EngineSpin";
import { SpecialWin, type SpinData, WinLine } from "./spinRecords";

export function spinOperations(): SpinOperations {
  return {
    eExtremeStopState: { eESS_disable: ExtremeStop.disabled },
    eSpecWinType: { eSWT_none: SpecialWin.none, eSWT_bigWin: SpecialWin.big },

    JsSpinGetSpinData: (spin: EngineSpin) => spin.data,
    JsSpinGetFreeSpinData: (spin: EngineSpin) => spin.freeSpins,

    JsSpinAutoSpinStart: (spin: EngineSpin, count) => spin.startAutoSpin(count),
    JsSpinContinueAutoSpinStart: (spin: EngineSpin) => spin.game?.goOn(),
    JsSpinStopAutoSpin: (spin: EngineSpin) => spin.stopAutoSpin(),
    JsSpinGetIsAutoSpin: (spin: EngineSpin) => spin.isAutoSpin,
    JsSpinGetAutoSpinCount: (spin: EngineSpin) => spin.autoSpins,
    JsSpinGetSpinCompleted: (spin: EngineSpin) => spin.isCompleted,
    JsSpinFreeSpinStart: (spin: EngineSpin, start) => {
      if (start) spin.startFreeSpins();
    },
    JsSpinFreeSpinEndPopUp: (spin: EngineSpin) => spin.game?.popups.offer("CheckShowFreeSpinPopup"),
    JsSpinFreeSpinEnd: (spin: EngineSpin) => spin.endFreeSpins(),
    JsSpinSetExtremeStopState: (spin: EngineSpin, state) => {
      spin.extremeStop = state;
    },
    JsSpinGetExtremeStopState: (spin: EngineSpin) => spin.extremeStop,

    JsSpinShowActiveLines: (spin: EngineSpin, wait) => spin.showLines(wait),
    JsSpinClearWinLines: (spin: EngineSpin, delay) => spin.clearLines(delay),
    JsSpinIsElementOnWinLine: (spin: EngineSpin, element: EngineObject | number, position) => {
      if (element instanceof EngineSymbol) return spin.data.isWinning(element.roll, element.cell);
      if (typeof element !== "number") return false;
      if (position !== undefined) return spin.data.isWinning(element, position);
      return spin.data.winLines.some((line) => line.elements.includes(element));
    },
    JsSpinGetSpecialWinType: (spin: EngineSpin) => spin.data.specialWinType,

    JsSpinSetSoundSpinBackground: (spin: EngineSpin, sound: EngineSound) => {
      spin.sounds.background = sound;
    },
    JsSpinGetSoundSpinBackground: (spin: EngineSpin) => spin.backgroundSound(),
    JsSpinGetWinSound: (spin: EngineSpin, id) => spin.winSound(id),
    JsSpinGetSlotfireSound: (spin: EngineSpin) => spin.sounds.slotFire,
    JsSpinGetWinBonusSound: (spin: EngineSpin) => spin.sounds.winBonus,
    JsSpinGetRevealSound: (spin: EngineSpin) => spin.sounds.reveal,
    JsSpinSetRevealSound: (spin: EngineSpin, sound: EngineSound) => {
      spin.sounds.reveal = sound;
    },
    JsSpinSoundManagerStopMusic: (spin: EngineSpin) => spin.music?.music?.stop(),
    JsSpinSoundManagerStartMusic: (spin: EngineSpin) => spin.music?.music?.play(),
    JsSpinGetBGSoundManager: (spin: EngineSpin) => spin.music,
    JsSpinChangeManager: (spin: EngineSpin, manager: BackgroundMusic) => {
      spin.music = manager;
      manager.start(spin.game?.machine.soundConfig.music ?? {});
    },
    JsSpinGetSoundConfigFile: (spin: EngineSpin) => JSON.stringify(spin.game?.machine.soundConfig ?? {}),

    JsSpinDataGetWheels: (data: SpinData) => structuredClone(data.wheels),
    JsSpinDataSetWheels: (data: SpinData, value, i = -1, j = -1) => {
      const wheel = data.wheels[i];
      if (typeof value !== "number") data.wheels = structuredClone(value);
      else if (wheel) wheel[j] = value;
    },
    JsSpinDataSetWheelsAndCheck: (data: SpinData, wheels) => {
      const fits = wheels.length === data.wheels.length;
      if (fits) data.wheels = structuredClone(wheels);
      return fits;
    },
    JsSpinDataGetWin: (data: SpinData) => data.win,
    JsSpinDataSetWin: (data: SpinData, value) => {
      data.win = value;
    },
    JsSpinDataSetSpecialWinType: (data: SpinData, value) => {
      data.specialWinType = value;
    },
    JsSpinDataGetWinlinesSize: (data: SpinData) => data.winLines.length,
    JsSpinDataGetWinLine: (data: SpinData, index) => data.winLines[index] ?? null,
    JsSpinDataAddWinLine: (data: SpinData, line: WinLine) => {
      data.winLines.push(line);
    },
    JsSpinDataClearWinLines: (data: SpinData) => {
      data.winLines = [];
    },
    JsSpinDataGetWinlineElementID: (data: SpinData, line, element) => data.winLines[line]?.elements[element] ?? -1,
    JsSpinDataGetWinlineLineID: (data: SpinData, line) => data.winLines[line]?.line ?? -1,
    JsSpinDataGetWinlineSymbol: (data: SpinData, line) => data.winLines[line]?.symbol ?? -1,
    JsSpinDataGetWinlinePos: (data: SpinData, line, i, j) => data.winLines[line]?.positions[i]?.[j] ?? 0,

    JsWinLine: (size) => Object.assign(new WinLine(), { positions: Array.from({ length: size }, () => []) }),
    JsWinLineGetWin: (line: WinLine) => line.win,
    JsWinLineSetWin: (line: WinLine, value) => {
      line.win = value;
    },
    JsWinLineGetLineId: (line: WinLine) => line.line,
    JsWinLineSetLineId: (line: WinLine, value) => {
      line.line = value;
    },
    JsWinLineGetNumElem: (line: WinLine) => line.count,
    JsWinLineSetNumElem: (line: WinLine, value) => {
      line.count = value;
    },
    JsWinLineGetMultiplier: (line: WinLine) => line.multiplier,
    JsWinLineSetMultiplier: (line: WinLine, value) => {
      line.multiplier = value;
    },
    JsWinLineGetSymbol: (line: WinLine) => line.symbol,
    JsWinLineSetSymbol: (line: WinLine, value) => {
      line.symbol = value;
    },
    JsWinLineGetElId: (line: WinLine, index) => line.elements[index] ?? -1,
    JsWinLineSetElId: (line: WinLine, index, value) => {
      line.elements[index] = value;
    },
    JsWinLineGetPos: (line: WinLine, i, j) => line.positions[i]?.[j] ?? 0,
    JsWinLineSetPos: (line: WinLine, i, j, value) => {
      const cells = line.positions[i] ?? [];
      cells[j] = value;
      line.positions[i] = cells;
    },
  };
}
