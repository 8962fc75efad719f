import { engine } from "#engine";
import type { MiniSettingsCalls } from "#engine/client";
import type { Player } from "../compositions/Player";
import { Files } from "../files/Files";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";

const ART = "Data/Graphics/TopPanel/JS_Mini_Settings/main/main_menu.xae";

/** The menu that drops from the menu button of the top panel. The client fills it. */
export class SettingsMenu extends EngineSprite {
  declare readonly client: ClientObjects<MiniSettingsCalls>;
  override isVisible = false;
  /** The number on the menu button: the sum of the menu's counters. */
  counter = 0;

  get isOpen(): boolean {
    return this.isVisible;
  }

  /** Lets the client build the rows, in installations that have the art for them. */
  fill(inGame: boolean, button: Player | null) {
    if (!this.world.get(Files).exists(ART)) this.world.missing.add(`no composition at ${ART}`);
    else if (button) this.world.guard(() => engine.global_objects.CreateMiniSettings?.(inGame).CppInit(this, button));
  }

  turn(isOpen: boolean) {
    if (isOpen === this.isOpen) return;
    this.isVisible = isOpen;
    this.call(isOpen ? "OnShow" : "OnHide");
  }

  refreshCounter() {
    this.counter = this.call("GetExtraCountersSum") ?? 0;
  }
}
