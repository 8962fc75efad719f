import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { CGame } from "#GameScene/CGame";
import type { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** Holds symbols in place over the reels, by reel and cell, while those spin on. */
export class CLayerFixedElements extends CSprite {
  constructor(game: CGame | CProxy, rolls = 0, cells = 0) {
    super(isInstance(game, CProxy) ? game : new CProxy(engine.JsLayerFixedElements(game.handle, rolls, cells)));
  }

  ShowMe(isShow: boolean, makeClearing: boolean) {
    engine.JsLayerFixedElementsShowMe(this.handle, isShow, makeClearing);
  }

  ClearMe() {
    engine.JsLayerFixedElementsClearMe(this.handle);
  }

  /** The layer keeps a copy of the symbol. The engine counts its arguments: what is not given must not arrive. */
  FixateElement(
    rollIndex: number,
    cellIndex: number,
    isReplaceExist?: boolean,
    isUsePosTable?: boolean,
    gameElement?: CGameElement | null,
  ) {
    const cell = [this.handle, rollIndex, cellIndex] as const;
    const fixate = engine.JsLayerFixedElementsFixateElement;
    if (gameElement) fixate(...cell, isReplaceExist, isUsePosTable, gameElement.handle);
    else if (isUsePosTable !== undefined) fixate(...cell, isReplaceExist, isUsePosTable);
    else if (isReplaceExist !== undefined) fixate(...cell, isReplaceExist);
    else fixate(...cell);
  }

  GetElement(rollIndex: number, cellIndex: number): CGameElement | null {
    return engine.JsLayerFixedElementsGetElement(this.handle, rollIndex, cellIndex) as CGameElement | null;
  }

  RemoveElement(rollIndex: number, cellIndex: number) {
    engine.JsLayerFixedElements_RemoveElement(this.handle, rollIndex, cellIndex);
  }

  /** -1 stands for all reels, or all cells. */
  ShowElement(isShow: boolean, rollIndex = -1, cellIndex = -1) {
    engine.JsLayerFixedElements_ShowElement(this.handle, isShow, rollIndex, cellIndex);
  }

  CreatePositionTable(force = false): boolean {
    return engine.JsLayerFixedElementsCreatePositionTable(this.handle, force);
  }

  CreateStaticPositionTable(numRolls: number, elementsCount: number) {
    engine.JsLayerFixedElementsCreateStaticPositionTable(this.handle, numRolls, elementsCount);
  }

  SetRollsAndCells(roll: number, cell: number) {
    engine.JsLayerFixedElements_SetRollsAndCells(this.handle, roll, cell);
  }

  Size(): number {
    return engine.JsLayerFixedElements_Size(this.handle);
  }
}
