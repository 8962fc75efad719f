import { CSprite } from "#CorvelFramework/CSprite";
import { wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** The engine's animation of coins that move into the player's wallet. */
export class CCoinsMovingToWallet extends CSprite {
  static Get(): CCoinsMovingToWallet | null {
    return keptUntilDeleted("coinsMovingToWallet", CCoinsMovingToWallet, () =>
      wrap(CCoinsMovingToWallet, engine.JsCoinsMovingToWalletGet()),
    );
  }

  SetChangeMoney(state: boolean): this {
    engine.JsCoinsMovingToWalletSetChangeMoney(this.engineHandle, state);
    return this;
  }
}
