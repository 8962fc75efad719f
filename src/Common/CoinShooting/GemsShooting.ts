import { ShootingInBalanceBar } from "#Common/CoinShooting/ShootingInBalanceBar";
import type { ShootingParams } from "#Common/CoinShooting/ShootingParams";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** As `CCoinShooting`, for gems. */
export class GemsShooting extends ShootingInBalanceBar {
  constructor(arg: CProxy | ShootingParams) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsGemsShooting(JSON.stringify(arg))));
  }

  static CreateDefaultShooting(): GemsShooting | null {
    return wrap(GemsShooting, engine.JsGemsShooting_CreateDefaultShooting());
  }
}
