/*
 * Makes groups of moving coins and sets how many there are, how long they take and when they
 * start. A caller can either make the coins, set them up and run them in separate calls, or use
 * the last function to do it in one. Functions that concern just the look are present but empty.
 */
import type { MovingCoinOperations } from "#engine/movingCoin";
import type { EngineNode } from "../scene/EngineNode";
import type { World } from "../World";
import { MovingCoins } from "./MovingCoins";

export function movingCoinOperations(world: World): MovingCoinOperations {
  return {
    JsMovingCoin: () => new MovingCoins(world),
    // The way and the look of the coins make no difference without a screen.
    JsMovingCoinSetGraphics: () => {},
    JsMovingCoinSetMovingPositions: () => {},
    JsMovingCoinSetScalingParam: () => {},

    JsMovingCoinSetQuantity: (coins: MovingCoins, quantity) => {
      coins.quantity = quantity;
    },
    JsMovingCoinSetTime: (coins: MovingCoins, seconds) => {
      coins.seconds = seconds;
    },
    JsMovingCoinSetStartDelay: (coins: MovingCoins, seconds) => {
      coins.startDelay = seconds;
    },
    JsMovingCoinRun: (coins: MovingCoins) => coins.run(),
    JsMovingCoinActivateVisible: (coins: MovingCoins) => {
      coins.opacity = 1;
    },
    JsMovingCoinGetMovingCoinWithBar: (parent: EngineNode, x, y, _fromCoins, _addCoins, quantity, seconds) => {
      const coins = Object.assign(new MovingCoins(world), { quantity, seconds });
      coins.position = [x, y];
      parent.addChild(coins);
      // Runs last, once the quantity, the time, the position and the parent are set. The start
      // delay is not given here, so it keeps the value of a new object.
      coins.run();
      return coins;
    },
  };
}
