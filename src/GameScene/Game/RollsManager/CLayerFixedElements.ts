import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { CGame } from "#GameScene/CGame";
import type { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** Holds symbols in their cells over the reels, while the reels spin on. */
export class CLayerFixedElements extends CSprite {
  constructor(game: CGame | CProxy, rolls = 0, cells = 0) {
    super(isInstance(game, CProxy) ? game : new CProxy(engine.JsLayerFixedElements(handleOf(game), rolls, cells)));
  }

  ShowMe(isShow: boolean, makeClearing: boolean) {
    engine.JsLayerFixedElementsShowMe(this.engineHandle, isShow, makeClearing);
  }

  ClearMe() {
    engine.JsLayerFixedElementsClearMe(this.engineHandle);
  }

  /** Keeps a copy of `gameElement` in the cell; without one, of the symbol that stands there on the reels. */
  FixateElement(
    rollIndex: number,
    cellIndex: number,
    isReplaceExist?: boolean,
    isUsePosTable?: boolean,
    gameElement?: CGameElement | null,
  ) {
    // The engine counts its arguments, so it gets only those that are given.
    const cell = [this.engineHandle, rollIndex, cellIndex] as const;
    const fixate = engine.JsLayerFixedElementsFixateElement;
    if (gameElement) fixate(...cell, isReplaceExist, isUsePosTable, handleOf(gameElement));
    else if (isUsePosTable !== undefined) fixate(...cell, isReplaceExist, isUsePosTable);
    else if (isReplaceExist !== undefined) fixate(...cell, isReplaceExist);
    else fixate(...cell);
  }

  GetElement(rollIndex: number, cellIndex: number): CGameElement | null {
    return engine.JsLayerFixedElementsGetElement(this.engineHandle, rollIndex, cellIndex) as CGameElement | null;
  }

  RemoveElement(rollIndex: number, cellIndex: number) {
    engine.JsLayerFixedElements_RemoveElement(this.engineHandle, rollIndex, cellIndex);
  }

  /** -1 stands for all reels, or all cells. */
  ShowElement(isShow: boolean, rollIndex = -1, cellIndex = -1) {
    engine.JsLayerFixedElements_ShowElement(this.engineHandle, isShow, rollIndex, cellIndex);
  }

  CreatePositionTable(force = false): boolean {
    return engine.JsLayerFixedElementsCreatePositionTable(this.engineHandle, force);
  }

  CreateStaticPositionTable(numRolls: number, elementsCount: number) {
    engine.JsLayerFixedElementsCreateStaticPositionTable(this.engineHandle, numRolls, elementsCount);
  }

  SetRollsAndCells(roll: number, cell: number) {
    engine.JsLayerFixedElements_SetRollsAndCells(this.engineHandle, roll, cell);
  }

  Size(): number {
    return engine.JsLayerFixedElements_Size(this.engineHandle);
  }
}
