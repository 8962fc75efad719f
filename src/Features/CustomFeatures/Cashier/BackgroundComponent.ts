/*
 * Fills layers of the cashier's graphics with backgrounds named in the feature's configuration.
 * The two tab backgrounds are tried first, then a common one, then "back.xae", and the file's
 * extension decides what kind of object is made.
 */
import { engine } from "#engine";
import { CheckExtension, CreateAEPlayer, CreatePngSprite, inFolder } from "#Features/CustomFeatures/Cashier/artFiles";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import { UiComponent } from "#Features/CustomFeatures/Cashier/UiComponent";

/** Puts the configured backgrounds behind the two tabs, or one behind both. */
export class BackgroundComponent extends UiComponent {
  constructor(mainScreen: CashierScreen) {
    super(mainScreen);
    this.SetName("cashier_background_component");
  }

  override init(): boolean {
    if (!this.parent.m_res) return false;
    const config = this.parent.feature.configJson;
    // Both are placed before either result is looked at, so one tab keeps its background even if
    // the other has none. In that case the common one is added as well.
    const hasCoinsBack = this.place("ph_back_1", config?.coinsPageBack);
    const hasGemsBack = this.place("ph_back_2", config?.gemsPageBack);
    if (hasCoinsBack && hasGemsBack) return true;
    return this.place("ph_back_png", config?.commonBack) || this.place("ph_back", "back.xae");
  }

  private place(layerName: string, file: unknown): boolean {
    const layer = this.parent.m_res!.FirstLayer(layerName);
    // The name comes from configuration and may be missing or of another type; false then lets
    // init try the next choice.
    if (!layer || typeof file !== "string") return false;
    const path = inFolder(this.parent.path, file);
    const isPicture = CheckExtension(file, "png") || CheckExtension(file, "webp");
    const player = CheckExtension(file, "xae") ? CreateAEPlayer(path) : null;
    const back = player ?? (isPicture ? CreatePngSprite(path) : null);
    if (!back) return false;
    layer.ChangeSource(back, player ? engine.ETtype.ET_AEPlayer : engine.ETtype.ET_Sprite);
    return true;
  }
}
