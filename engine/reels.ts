import type { Handle, Vector } from "./values";

/**
 * The reels of the running slot machine, and the layer that holds symbols fixed over them. Numbers in `elements` and
 * `wheels` are the ids of kinds of symbols.
 */
export interface ReelOperations {
  /** The corner at which the order of drawing the symbols begins. */
  eRollsManagerOrderDirection: Record<"leftBottom" | "leftTop" | "rightBottom" | "rightTop", number>;

  JsRollsManager(): Handle;
  /** Puts `wheels`, symbols by reel and cell, on the reels. */
  JsRollsManagerInit(manager: Handle, wheels: number[][]): void;
  /** Sets up a reel from the section `rollsName` of the reels' document, "RollInfo.xml". */
  JsRollsManagerInitRollFromXml(
    manager: Handle,
    roll: Handle,
    elements: number[],
    rollsName: string,
    rollId: number,
  ): void;
  /** The reels' document as JSON text. */
  JsRollsManagerGetDocumentRoll(manager: Handle): string;
  /** Gives the reels the sizes of `wheels` and the settings of a section of their document. */
  JsRollsManagerResizing(manager: Handle, wheels: number[][], nameRolls: string): void;
  /** The client's object of a reel. */
  JsRollsManagerGetRoll(manager: Handle, index: number): object | null;
  JsRollsManager_Rolls_PushBack(manager: Handle, roll: Handle): void;
  JsRollsManagerGetRollsSize(manager: Handle): number;
  JsRollsManager_GetRollsLayer(manager: Handle): Handle | null;
  JsRollsManager_GetRollsLayerScale(manager: Handle): Vector;
  JsRollsManagerReOrderElements(manager: Handle, direction: number, outOfBoundsElements: boolean): void;

  /** Shows the symbols on a pay line as winning ones; with `allHeights`, all symbols of its reels. */
  JsRollsManagerActivateLine(manager: Handle, lineIndex: number, allHeights: boolean): void;
  JsRollsManagerClearActiveElements(manager: Handle): void;

  JsRollsManager_StartSpin(manager: Handle): void;
  /** The engine's own part when a reel begins to stop. */
  JsRollsManager_OnBeginRollStop(manager: Handle, index: number): void;
  /** Whether the engine calls `OnBeginRollStop` of the client's object. */
  JsRollsManager_SetUseJsBeginRollStop(manager: Handle, use: boolean): void;
  JsRollsManagerGetIsAllRollsStoped(manager: Handle): boolean;
  /** Whether the engine asks `GetIsAllRollsStoped` of the client's object. */
  JsRollsManager_SetUseJsGetIsAllRollsStoped(manager: Handle, use: boolean): void;
  /** Whether the player had the reels stop at once. */
  JsRollsManagerIsExtremeStop(manager: Handle): boolean;
  JsRollsManagerSetOnExtremeStopHandler(manager: Handle, listener: Handle, callback: () => void): void;
  JsRollsManagerSetSoundStop(manager: Handle, sound: Handle, indexRoll: number): void;
  JsRollsManagerSetSoundStopFreeSpin(manager: Handle, sound: Handle, indexRoll: number): void;
  JsRollsManager_GetSoundStop(manager: Handle, index: number): Handle | null;

  /** Returns the layer with the buttons over the reels; free spins have buttons of their own (FS). */
  JsRollsManagerGetLayerButton(manager: Handle): Handle | null;
  JsRollsManagerHasRollButton(manager: Handle): boolean;
  JsRollsManagerRollButtonsSetActive(manager: Handle, active: boolean): void;
  JsRollsManagerAddButtonFS(manager: Handle, button: Handle): void;
  JsRollsManagerDeleteAllButtonsFS(manager: Handle): void;
  JsRollsManagerHasRollButtonFs(manager: Handle): boolean;
  JsRollsManagerRollButtonsFsSetActive(manager: Handle, active: boolean): void;

  JsRoll(index: number): Handle;
  /** `node` is the reel's entry in the reels' document. */
  JsRollInit(roll: Handle, elements: number[], node: unknown): void;
  JsRollGetIndexRoll(roll: Handle): number;
  /** The number of cells in the window; one more lies above it, at -1. */
  JsRollGetElementsSize(roll: Handle): number;
  /** The client's object of the symbol in a cell. */
  JsRollGetElement(roll: Handle, position: number): object | null;
  JsRollReplaceElement(roll: Handle, oldElement: Handle, newElement: Handle): void;
  JsRoll_GetLayerElements(roll: Handle): Handle | null;
  JsRollGetDrawAfterLayer(roll: Handle, indexLayer: number): Handle | null;

  /** A reel that is switched off takes no part in spins. */
  JsRollSetEnableRoll(roll: Handle, status: boolean): void;
  JsRoll_GetEnableRoll(roll: Handle): boolean;
  JsRoll_Spin(roll: Handle): void;
  JsRoll_BeginStop(roll: Handle): void;
  JsRoll_Stop(roll: Handle, elements: number[]): void;
  JsRoll_OnStopRoll(roll: Handle): void;
  JsRoll_NextRoll(roll: Handle): void;
  JsRoll_CreateStoppingAnimation(roll: Handle, turbo: boolean): void;
  /** The reel's place in the order of stopping. */
  JsRoll_SetStopIndex(roll: Handle, stopIndex: number): void;
  JsRoll_GetStopIndex(roll: Handle): number;

  /** The factor for the reel's spin time. */
  JsRollSetTimeKof(roll: Handle, timeKof: number): void;
  JsRoll_GetTimeKof(roll: Handle): number;
  JsRollUpdateSpinTime(roll: Handle, time: number): void;
  JsRollAddTime(roll: Handle, time: number): void;
  JsRoll_SetMaxSpeed(roll: Handle, value: number): void;
  JsRoll_SetAcceleration(roll: Handle, value: number): void;
  JsRollSetBounce(roll: Handle, bounce: number): void;
  JsRollResetRollPropertys(roll: Handle): void;

  /** Shows the slot fire: the effect on a reel that may complete a bonus. */
  JsRoll_SlotFire(roll: Handle): void;
  JsRoll_GetSlotfire(roll: Handle): Handle | null;
  JsRoll_SetFeaturedSlotFire(roll: Handle, player: Handle | null): void;
  JsRoll_RemoveFeaturedSlotFire(roll: Handle): void;
  JsRollSetMaxSpeedSlotFireValue(roll: Handle, value: number): void;
  JsRollSetSlotFireAccelerationValue(roll: Handle, value: number): void;

  JsLayerFixedElements(game: Handle, rolls: number, cells: number): Handle;
  JsLayerFixedElementsShowMe(layer: Handle, isShow: boolean, makeClearing: boolean): void;
  JsLayerFixedElementsClearMe(layer: Handle): void;
  /** Puts a copy of `gameElement` into the layer, or else a copy of the symbol in that cell of the reels. */
  JsLayerFixedElementsFixateElement(
    layer: Handle,
    rollIndex: number,
    cellIndex: number,
    isReplaceExist?: boolean,
    isUsePosTable?: boolean,
    gameElement?: Handle,
  ): void;
  /** The client's object of a fixed symbol. */
  JsLayerFixedElementsGetElement(layer: Handle, rollIndex: number, cellIndex: number): object | null;
  JsLayerFixedElements_RemoveElement(layer: Handle, rollIndex: number, cellIndex: number): void;
  /** -1 stands for all reels, or all cells. */
  JsLayerFixedElements_ShowElement(layer: Handle, isShow: boolean, rollIndex: number, cellIndex: number): void;
  JsLayerFixedElements_SetRollsAndCells(layer: Handle, roll: number, cell: number): void;
  /** The number of fixed symbols. */
  JsLayerFixedElements_Size(layer: Handle): number;
  /** Notes where the cells of the reels are: the first time, and later only with `force`. Returns whether it did so. */
  JsLayerFixedElementsCreatePositionTable(layer: Handle, force: boolean): boolean;
  JsLayerFixedElementsCreateStaticPositionTable(layer: Handle, numRolls: number, elementsCount: number): void;
}
