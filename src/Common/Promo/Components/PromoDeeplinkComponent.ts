import { CDeepLinkManager, type DeepLink } from "#Common/CDeepLinkManager";
import { CCommon } from "#Common/CGameCommon";
import { isVersionParameterReached } from "#Common/Utils/versionGates";
import { CDirector, mayOpen } from "#CorvelFramework/CDirector";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import { CPromoSequence, ePromoSequence } from "#PromoSequence";

/**
 * The buttons of a promotion that lead somewhere else. The art writes the deep link into the comment of the button's
 * layer. The scene closes when a link was pressed, and the link is followed when the popup is deleted.
 */
export class PromoDeeplinkComponent {
  /** The last link that was pressed, until it is followed. */
  deeplinkData: DeepLink | null = null;
  /** Raised with the link, or without one when the button only closes the popup. */
  readonly onDeeplinkProcessed: JEvent;
  /** The steps of the start-up sequence that show login promotions, by the triggers of these. */
  loginTriggers = new Map<number, number>();

  constructor(
    readonly resource: CAEPlayer,
    readonly triggerId = -1,
  ) {
    this.onDeeplinkProcessed = new JEvent(resource);
  }

  init() {
    const { ePromoTrigger } = engine;
    this.deeplinkData = null;
    this.loginTriggers = new Map([
      [ePromoTrigger.ePT_Login, ePromoSequence.ePromoSequence_LoginPromotion],
      [ePromoTrigger.ePT_second_login, ePromoSequence.ePromoSequence_SecondLoginPromotion],
      [ePromoTrigger.ePT_ThirdLoginPopUp, ePromoSequence.ePromoSequence_ThirdLoginPromotion],
      [ePromoTrigger.ePT_FourthLoginPopUp, ePromoSequence.ePromoSequence_FourthLoginPromotion],
      [ePromoTrigger.ePT_FifthLoginPopUp, ePromoSequence.ePromoSequence_FifthLoginPromotion],
    ]);
    this.findButtonsWithLinks();
  }

  findButtonsWithLinks() {
    for (const layer of this.resource.FindLayers("btn_*")) {
      if (!layer.GetComment()) continue;
      AELayerSource.GetButton(layer)?.SetOnPressHandler(this.resource, () => this.onLinkButtonPress(layer));
    }
  }

  onLinkButtonPress(layer: AELayer) {
    const link = readJson(layer.GetComment());
    if (!link) return;
    this.deeplinkData = link;
    this.processPopupData();
  }

  processPopupData() {
    const link = this.deeplinkData!;
    const action: string | null | undefined = link.ac;
    if (action === null || action === undefined || action === "OK") {
      this.deeplinkData = null;
      this.onDeeplinkProcessed.RunEvent();
      return;
    }
    link.src = "promo";
    if (action === "landing_url") return this.processLandingUrl();
    if (action === "url" && engine.OS === engine.OS_EMSCRIPTEN) this.processUrl();
    if (action === "inbox" || action === "cashier") this.removeLoginTriggers();
    this.onDeeplinkProcessed.RunEvent(link);
  }

  /** Opens the address at once, as browsers only allow that during the press. */
  processUrl() {
    const address = this.deeplinkData?.dt?.lnk;
    if (address) CDirector.OpenURL(address);
  }

  /** Downloads the application, where the servers allow it. */
  processLandingUrl() {
    const minVersion = "zwk_apk_download_enabled,min_ver";
    const link = this.deeplinkData;
    const address = link?.dt?.lnk;
    if (address && !mayOpen(address)) {
      this.deeplinkData = null;
      return;
    }
    if (!address || !CCommon.GetParamByPath(minVersion) || !isVersionParameterReached(minVersion)) return;
    CCommon.LaunchAppDownloadLink(address);
    // The popup may be deleted at once, and would follow a link that is still there.
    this.deeplinkData = null;
    this.onDeeplinkProcessed.RunEvent(link);
  }

  /** In a login promotion, drops the login promotions that still wait: they would cover what the player has chosen. */
  removeLoginTriggers() {
    if (!this.loginTriggers.has(this.triggerId)) return;
    const sequence = CPromoSequence.Get();
    for (const step of this.loginTriggers.values()) {
      if (sequence?.SequenceContains(step)) sequence.RemoveFromSequence(step);
    }
  }

  processedDeeplink() {
    if (!this.deeplinkData) return;
    CDeepLinkManager.Get().SetJson(this.deeplinkData);
    this.deeplinkData = null;
  }

  /** Called before the scene is deleted. */
  onDelete() {
    this.processedDeeplink();
  }
}
