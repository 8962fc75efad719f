import { ShootingInBalanceBar } from "#Common/CoinShooting/ShootingInBalanceBar";
import { ShootingParams } from "#Common/CoinShooting/ShootingParams";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** The flight to the balance, for coins that were won or collected. */
export class CCoinShooting extends ShootingInBalanceBar {
  constructor(arg: CProxy | ShootingParams) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsCoinShooting(JSON.stringify(arg))));
  }

  static CreateDefaultShooting(): CCoinShooting | null {
    return wrap(CCoinShooting, engine.JsCoinShooting_CreateDefaultShooting());
  }

  /** Returns the engine's default parameters, with the art of the folder `customPath` if one is given. */
  static CreateDefaultParams(customPath = ""): ShootingParams {
    return new ShootingParams().serialized(JSON.parse(engine.JsCoinShooting_CreateDefaultParams(customPath)));
  }
}
