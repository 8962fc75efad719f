import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

type Point = readonly number[];

/** Flying coins. The engine raises an event on the node when the first coin arrives, and one for the last. */
export class CMovingCoin extends CSprite {
  constructor(arg?: CProxy | null) {
    super(proxyOf(arg));
  }

  /** Starts a flight of coins to a balance bar of its own; null when there is nothing to show. */
  static GetMovingCoinWithBar(
    parent: CNode,
    startPos: Point,
    fromCoins: number,
    addCoins: number,
    quantity = 7,
    time = 0.5,
    enableOffset = true,
    addedEffect = false,
    forceShow = true,
    defaultPos = false,
  ): CMovingCoin | null {
    const coins = engine.JsMovingCoinGetMovingCoinWithBar(
      handleOf(parent),
      startPos[0]!,
      startPos[1]!,
      fromCoins,
      addCoins,
      quantity,
      time,
      enableOffset,
      addedEffect,
      forceShow,
      defaultPos,
    );
    return wrap(CMovingCoin, coins);
  }

  /** Sets the path of the composition that shows one coin. */
  SetGraphics(path: string) {
    engine.JsMovingCoinSetGraphics(this.engineHandle, path);
  }

  SetQuantity(quantity: number) {
    engine.JsMovingCoinSetQuantity(this.engineHandle, quantity);
  }

  SetMovingPositions(start: Point, middle: Point, end: Point) {
    engine.JsMovingCoinSetMovingPositions(
      this.engineHandle,
      start[0]!,
      start[1]!,
      middle[0]!,
      middle[1]!,
      end[0]!,
      end[1]!,
    );
  }

  /** Sets how many seconds one coin flies. */
  JsMovingSetTime(time: number) {
    engine.JsMovingCoinSetTime(this.engineHandle, time);
  }

  Run() {
    engine.JsMovingCoinRun(this.engineHandle);
  }

  ActivateVisible() {
    engine.JsMovingCoinActivateVisible(this.engineHandle);
  }

  /** Scale factors along the way. */
  SetScalingParam(scaling: readonly number[]) {
    engine.JsMovingCoinSetScalingParam(this.engineHandle, scaling);
  }

  SetStartDelay(delay: number) {
    engine.JsMovingCoinSetStartDelay(this.engineHandle, delay);
  }
}

function proxyOf(arg: CProxy | null | undefined): CProxy {
  if (arg === null || arg === undefined) return new CProxy(engine.JsMovingCoin());
  if (isInstance(arg, CProxy)) return arg;
  throw new Error("Wrong argument");
}
