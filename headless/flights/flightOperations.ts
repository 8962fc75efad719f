/*
 * Creates flights of coins, gems and other elements, and lets the engine start them and listen for
 * their landing. Parameters arrive as JSON text or come from `defaults`. The calls on a flight
 * serve plain flights and coin flights alike; `CoinFlight` differs in that its coins are counted
 * for the balance.
 */
import type { Vector } from "#engine";
import type { FlightOperations } from "#engine/flight";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import { CoinFlight } from "./CoinFlight";
import { Flight, type FlightPoint } from "./Flight";

const COINS = "Data/Graphics/Particles/coins_shooting_custom/";
const GEMS = "Data/Graphics/TopPanel/gem_balance/";

/**
 * With a duration of 1.5, the first element lands at 0.75 and the last at 1.5, after which the
 * flight deletes itself.
 */
const defaults = (resourcePath: string) => ({
  resourcePath,
  resourceName: "",
  pyroName: "",
  coinInterval: 0.1,
  curveFactor: 0.25,
  duration: 1.5,
  autoDelete: true,
  addSoundOnPlay: false,
  soundPath: "",
  flyType: "DefaultShootingFly",
});

export function flightOperations(world: World): FlightOperations {
  const create = (params: string) => Object.assign(new Flight(world), { params: JSON.parse(params) });

  return {
    JsShootingBase: create,
    // Gives only the movement: unlike `play`, it starts no sound and schedules no landing, so the
    // landing handlers are not run by it.
    JsShootingBase_GetActions: (flight: Flight, from, to) => [flight.movement(from, to)],
    JsShootingBase_Play: (flight: Flight, from: EngineSprite | Vector, to: EngineSprite | Vector) =>
      flight.play(from, to),
    // Parameters without a duration give 2, not the 1.5 of `defaults`.
    JsShootingBase_GetCurrentDuration: (flight: Flight) => flight.duration,
    JsShootingBase_AddOnFirstCoinFinishedHandler: (flight: Flight, listener: EngineObject, callback) =>
      flight.onFirstLanded.add(listener, callback),
    JsShootingBase_AddOnLastCoinFinishedHandler: (flight: Flight, listener: EngineObject, callback) =>
      flight.onLastLanded.add(listener, callback),

    JsShootingInBalanceBar: create,
    JsShootingInBalanceBar_GetActions: (flight: Flight, from, target) => [flight.movement(from, target)],
    JsShootingInBalanceBar_GetAction: (flight: Flight, from, target) => flight.movement(from, target),
    // A target in JSON text also tells a `CoinFlight` its amount, through `coinsToAdd`. For a
    // sprite or a position the amount stays as it was.
    JsShootingInBalanceBar_Play: (flight: Flight, from: EngineSprite | Vector, target: FlightPoint) =>
      flight.play(from, target),

    JsCoinShooting: (params) => Object.assign(new CoinFlight(world), { params: JSON.parse(params) }),
    JsCoinShooting_CreateDefaultShooting: () => Object.assign(new CoinFlight(world), { params: defaults(COINS) }),
    // Returned as text, so that the caller can change it and hand it to `JsCoinShooting`. Without
    // a custom path, the coins' own is used.
    JsCoinShooting_CreateDefaultParams: (customPath) => JSON.stringify(defaults(customPath || COINS)),
    JsGemsShooting: create,
    // Makes a plain `Flight`, so gems are not counted by `CoinFlight.sum`.
    JsGemsShooting_CreateDefaultShooting: () => create(JSON.stringify(defaults(GEMS))),
  };
}
