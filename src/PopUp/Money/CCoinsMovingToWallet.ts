import { keptUntilDeleted } from "#Common/Utils/keptUntilDeleted";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

const current = keptUntilDeleted(() => wrap(CCoinsMovingToWallet, engine.JsCoinsMovingToWalletGet()));

/** The engine's animation of coins that move into the player's wallet. */
export class CCoinsMovingToWallet extends CSprite {
  static Get(): CCoinsMovingToWallet | null {
    return current();
  }

  SetChangeMoney(state: boolean): this {
    engine.JsCoinsMovingToWalletSetChangeMoney(this.engineHandle, state);
    return this;
  }
}
