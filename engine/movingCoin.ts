import type { Handle } from "./values";

/**
 * Coins that fly one after another. The effect raises `EVENT_FIRST_COIN_MOVE_COMPLETE` and
 * `EVENT_LAST_COIN_MOVE_COMPLETE` on its node.
 */
export interface MovingCoinOperations {
  JsMovingCoin(): Handle;
  /** The composition of one coin. */
  JsMovingCoinSetGraphics(coins: Handle, path: string): void;
  JsMovingCoinSetQuantity(coins: Handle, quantity: number): void;
  JsMovingCoinSetMovingPositions(
    coins: Handle,
    startX: number,
    startY: number,
    middleX: number,
    middleY: number,
    endX: number,
    endY: number,
  ): void;
  /** Seconds that one coin flies. */
  JsMovingCoinSetTime(coins: Handle, seconds: number): void;
  JsMovingCoinRun(coins: Handle): void;
  JsMovingCoinActivateVisible(coins: Handle): void;
  /** The scales of a coin at the points along its way. */
  JsMovingCoinSetScalingParam(coins: Handle, scaling: readonly number[]): void;
  JsMovingCoinSetStartDelay(coins: Handle, seconds: number): void;
  /** Starts a flight to a balance bar that counts up meanwhile; null when there is nothing to show. */
  JsMovingCoinGetMovingCoinWithBar(
    parent: Handle,
    x: number,
    y: number,
    fromCoins: number,
    addCoins: number,
    quantity: number,
    time: number,
    enableOffset: boolean,
    addedEffect: boolean,
    forceShow: boolean,
    defaultPos: boolean,
  ): Handle | null;
}
