import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { engine } from "#engine";
import { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";

/** Welcomes the player with a sound; its configuration is the name of the file. */
export class CPlayWelcomeSound extends CGameExtendedModule {
  constructor(modulesFactory: CGameModuleFactory) {
    super(modulesFactory, "play_welcome_sound");
    this.m_createFunc = () => this.PlayWelcomeSound();
  }

  /** A player who comes back into free spins is not welcomed. */
  PlayWelcomeSound() {
    const game = this.m_game;
    if (!game.GetIsFreeSpin()) PlaySound(game, game.GetFullAudioPath(this.GetConfig()), engine.SET_GameSound);
  }
}
