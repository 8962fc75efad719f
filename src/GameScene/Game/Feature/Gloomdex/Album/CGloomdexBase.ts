/*
 * Connects the client's album code to a machine object in the engine. Constructing the wrapper
 * also makes it the machine of `UntoldCoins` and ties it to the relogin event. The overrides then
 * forward album events to the engine, with records crossing as JSON text and numbers as they are.
 */
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { IGloomdexBase } from "#GameScene/Game/Feature/Albums/IGloomdexBase";
import { UntoldCoins } from "#GameScene/Game/Feature/Albums/UntoldCoins";
import type { AlbumRecord, CoinRecord } from "#servers/albums";

/** Wraps a machine that hosts an album without a game class of the client. `GloomdexAlbum` makes the wrapper. */
export class CGloomdexBase extends IGloomdexBase {
  constructor() {
    super(new CProxy(engine.JsGloomdexBase()));
    // A static field holds one machine, so a wrapper made later takes the place of an earlier one.
    UntoldCoins.machine = this;
    // `untoldCoins` is read when the event comes, not when the handler is added.
    CCasinoSceneManager.Get().AddHandlerForEvent(engine.EVENT_RELOGIN, this, () => this.untoldCoins.forget());
  }

  override SetIgnoreSyncronize(value: boolean) {
    engine.JsGloomdexBase_SetIgnoreSyncronize(this.engineHandle, value);
  }

  override OpenProperAlbumPage(): number {
    return engine.JsGloomdexBase_OpenProperAlbumPage(this.engineHandle);
  }

  override OnPageChangedCallback(newPage: number) {
    engine.JsGloomdexBase_OnPageChangedCallback(this.engineHandle, newPage);
  }

  override ParseUpdateFromStore(collected?: CoinRecord | null, feature?: AlbumRecord | null) {
    // `JSON.stringify(undefined)` gives undefined rather than text. Turning a missing record into
    // null first yields the string "null", which is why the assertions on the next line hold.
    const [coins, result] = [collected, feature].map((record) => JSON.stringify(record ?? null));
    engine.JsGloomdexBase_ParseUpdateFromStore(this.engineHandle, coins!, result!);
  }

  override UpdateBalance(balance: number) {
    engine.JsGloomdexBase_UpdateBalance(this.engineHandle, balance);
  }

  override LoadGameReward() {
    engine.JsGloomdexBase_LoadGameReward(this.engineHandle);
  }

  override SyncronizeWithData(response: AlbumRecord | null) {
    engine.JsGloomdexBase_SyncronizeWithData(this.engineHandle, JSON.stringify(response));
  }
}
