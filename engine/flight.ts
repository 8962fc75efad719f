import type { Handle, Vector } from "./values";

/** Flights of coins, gems and tokens that the engine draws. Parameters travel as JSON text, positions are global. */
export interface FlightOperations {
  JsShootingBase(params: string): Handle;
  JsShootingBase_GetActions(flight: Handle, from: Vector, to: Vector): Handle[];
  JsShootingBase_Play(flight: Handle, from: Handle | Vector, to: Handle | Vector): void;
  JsShootingBase_GetCurrentDuration(flight: Handle): number;
  JsShootingBase_AddOnFirstCoinFinishedHandler(flight: Handle, listener: Handle, callback: () => void): void;
  JsShootingBase_AddOnLastCoinFinishedHandler(flight: Handle, listener: Handle, callback: () => void): void;

  JsShootingInBalanceBar(params: string): Handle;
  /** The target may be the JSON text of a balance bar's parameters. */
  JsShootingInBalanceBar_GetActions(flight: Handle, from: Vector, target: Vector | string): Handle[];
  JsShootingInBalanceBar_GetAction(flight: Handle, from: Vector, target: string): Handle | null;
  JsShootingInBalanceBar_Play(flight: Handle, from: Handle | Vector, target: Handle | Vector | string): void;

  JsCoinShooting(params: string): Handle;
  JsCoinShooting_CreateDefaultShooting(): Handle | null;
  JsCoinShooting_CreateDefaultParams(customPath: string): string;
  JsGemsShooting(params: string): Handle;
  JsGemsShooting_CreateDefaultShooting(): Handle | null;
}
