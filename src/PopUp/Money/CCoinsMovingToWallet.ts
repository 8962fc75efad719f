import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

let current: CCoinsMovingToWallet | null = null;

/** The engine's animation of coins that move into the player's wallet. */
export class CCoinsMovingToWallet extends CSprite {
  static Get(): CCoinsMovingToWallet | null {
    if (current) return current;
    current = wrap(CCoinsMovingToWallet, engine.JsCoinsMovingToWalletGet());
    current?.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => {
      current = null;
    });
    return current;
  }

  SetChangeMoney(state: boolean): this {
    engine.JsCoinsMovingToWalletSetChangeMoney(this.handle, state);
    return this;
  }
}
