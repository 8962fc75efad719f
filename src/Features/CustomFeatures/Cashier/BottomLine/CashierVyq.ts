/*
 * Puts the picture of the player's status on the bar and opens a tooltip about it on a press. The
 * constructor runs `_init`, which loads the art and picks the starting point of the lightning from
 * a setting on the device. `onShow` comes later and updates that setting, so the choice in `_init`
 * rests on earlier visits.
 */
import { CVyq } from "#Common/CVyq";
import { CConfig } from "#CorvelFramework/File/CConfig";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playerOf, playToNext } from "#CorvelFramework/GraphicsLoader/play";
import { engine } from "#engine";
import type { VyqPromosWrapper } from "#Features/Common/VyqPromosWrapper";
import { inFolder } from "#Features/CustomFeatures/Cashier/artFiles";
import { CashierBottomIconBase } from "#Features/CustomFeatures/Cashier/BottomLine/CashierBottomIconBase";
import { CashierVyqTooltip } from "#Features/CustomFeatures/Cashier/BottomLine/CashierVyqTooltip";
import { CONFIG_NAME } from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import { CashierEventErrors, ErrorTracker } from "#Features/CustomFeatures/Cashier/ErrorTracker";
import type { KezPage } from "#Features/CustomFeatures/Cashier/Pages/KezPage";

/** The player's status in the loyalty programme. Lightning marks it while it is boosted. */
export class CashierVyq extends CashierBottomIconBase {
  resource: CAEPlayer | null = null;
  mainPlayer: CAEPlayer | null = null;
  /**
   * Stays null unless `_init` gets to its end; `onShow` takes that as the sign that the icon is
   * complete.
   */
  tooltip: CashierVyqTooltip | null = null;
  private readonly folder: string;

  constructor(
    readonly screen: CashierScreen,
    readonly dboxLayer: AELayer | null,
    path: string,
    readonly page: KezPage | null | undefined,
    readonly vyq: VyqPromosWrapper,
  ) {
    super();
    // `_init` builds its file names from the folder, so this has to come first.
    this.folder = inFolder(path, "vyq/");
    this._init();
  }

  override _init() {
    const file = `${this.folder}vyq_logo.xae`;
    // An inactive programme or a missing file just leaves the icon out; only a file without its
    // logo layer is reported below.
    if (!CVyq.IsActivated() || !this.dboxLayer || !new CFile(file).IsExist()) return;
    this.mainPlayer = playerOf(this.dboxLayer.FirstLayer("ae_icon_1"));
    const placeholder = this.mainPlayer?.FirstSprite("ph_vyq_icon");
    if (!placeholder) return;
    const resource = new CAEPlayer(file);
    this.resource = resource;
    placeholder.AddChild(resource);
    const logo = resource.FirstLayer("vyq_logo");
    if (!logo) {
      const message = "Cashier VYQ icon asset has no vyq_logo layer";
      return ErrorTracker.send(CashierEventErrors.LOADED_ASSETS_ARE_BROKEN, message);
    }
    CVyq.SetPictureVYQ(logo, this.vyq.getBoostedStatusName());
    if (this.vyq.isStatusBoostActive()) {
      // An introduced boost starts at the steady lightning. A new one waits at "show_lightning",
      // from where `onShow` plays on.
      this.mainPlayer!.SetLoopPointByName(wasLightningShown() ? "lightning" : "show_lightning", true);
    }
    // The button may be in the logo's own art or in the bar's; the logo's wins.
    const button = resource.FirstButton("btn_vyq") ?? this.mainPlayer!.FirstButton("btn_vyq");
    button?.SetOnPressHandler(resource, () => {
      this.screen.feature.PlaySound("cashierredesign_generic_click");
      // The tooltip is made only below, but a press can't come before `_init` has finished.
      this.tooltip!.show();
    });
    this.tooltip = new CashierVyqTooltip(this.screen, resource, this.folder, this.page, this.vyq);
  }

  /** Introduces the lightning at the first visit with a boost, and again only after a visit without one. */
  override onShow() {
    // Comes before the check of the tooltip, so a visit without a boost resets the setting even if
    // the art is missing.
    if (!this.vyq.isStatusBoostActive()) return CConfig.EraseValue(CONFIG_NAME);
    // Without a complete icon the setting stays unset, which keeps the introduction for a later
    // visit.
    if (!this.tooltip || wasLightningShown()) return;
    playToNext(this.mainPlayer, "show_lightning");
    CConfig.SetValue(CONFIG_NAME, true);
  }
}

function wasLightningShown(): boolean {
  return Boolean(CConfig.GetValue(CONFIG_NAME, engine.eConfigType.eCT_boolean));
}
