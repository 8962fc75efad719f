import { CCommon } from "#Common/CGameCommon";
import { CCamera } from "#CorvelFramework/CCamera";
import { engine, type Vector } from "#engine";
import { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";
import type { GameExtendedConfig } from "#GameScene/Game/GameExtended/GameExtendedConfig";

/** The size of the game's skin, and its scales for the devices in their names. */
export interface SkinSettings {
  skin_width: number;
  /** Needed for phones, where the skin is fitted to the height of the screen. */
  skin_height: number;
  ipad_scale?: number;
  iphone_scale?: number;
  android_scale?: number;
  iphone_x_scale?: number;
}

/** Fits an upright skin to the screen. */
export class CExtendedModuleIsProportionalScaleVertical extends CGameExtendedModule {
  constructor(modulesFactory: CGameModuleFactory) {
    super(modulesFactory, "is_proportional_scale_vertical");
    this.m_createFunc = () => this.IsProportionalScale(this.m_inputData.scale as Vector);
  }

  /** Returns the scale for the skin. Without `common.skin` that is undefined, except on Android tablets. */
  IsProportionalScale(scale: Vector): [x: number, y: number, z: number] | undefined {
    const config: GameExtendedConfig | null = this.m_game.GetConfigFile();
    if (!config) return undefined;
    const skin = config.common?.skin;
    if (engine.OS === engine.OS_ANDROID && !engine.IPhone) return this.#scaled(scale, 1, skin?.skin_width || 850);
    if (!skin) return undefined;
    const factor = engine.IPhone ? this.#phoneFactor(skin) : (skin.ipad_scale || 768) / skin.skin_width;
    return this.#scaled(scale, factor, skin.skin_width);
  }

  #phoneFactor(skin: SkinSettings): number {
    let scale = skin.iphone_scale || 650;
    if (engine.OS === engine.OS_ANDROID) scale = skin.android_scale || scale;
    if (CCommon.Get().IsWideScreenSupported()) scale = skin.iphone_x_scale || scale;
    const [width, height] = CCamera.GetViewPortSize();
    return (scale * height) / (width * skin.skin_height);
  }

  #scaled(scale: Vector, factor: number, skinWidth: number): [number, number, number] {
    const [x, y] = this.m_game.CountProportionalScale(scale, factor, skinWidth);
    return [x, y, 1];
  }
}
