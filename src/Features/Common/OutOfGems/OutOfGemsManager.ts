import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CurrencyManager } from "#Common/Purchases/CurrencyManager";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { engine } from "#engine";
import { OutOfGemsPopup, type OutOfGemsPromo } from "#Features/Common/OutOfGems/OutOfGemsPopup";
import { OutOfGemsRequest } from "#Features/Common/OutOfGems/OutOfGemsRequest";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { SC_FEATURE_NAME, secondCurrencyProtocolCode } from "#Features/FMMProtocols/SecondCurrencyProtocol";
import { type KezAsset, KezAssetsManager } from "#KEZ/KezAssetsManager";
import { KezManager } from "#KEZ/KezManager";
import type { PaymentPageRecord } from "#servers/paymentPages";

/** The compositions are made for one, two or three offers. */
const MAX_OFFERS = 3;

/**
 * Offers gems to a player who wants something that costs more than they have: in a popup, or in the gem shop when
 * there is no offer with art. A feature makes it with the page type of its gem offers and the price. It starts at
 * once, and is deleted with its popup. When the gem shop opens for lack of an offer, the feature deletes it.
 */
export class OutOfGemsManager extends CNode {
  paymentPageId = -1;

  constructor(
    readonly pageTypeId: number,
    readonly cost: number,
    readonly skipOutOfGems = false,
  ) {
    super();
    this.SetName(this.constructor.name);
    this.#start();
  }

  get popupLevel(): number {
    return engine.POPUP_LEVEL__HI + 2;
  }

  /** A hook for features, called when there is an offer to show. */
  sendTracking() {}

  showGemShop() {
    FeatureMessageManager.SendMessage(SC_FEATURE_NAME, { command: secondCurrencyProtocolCode.OPEN_GEMSHOP }, this);
  }

  createOutOfGemsPopup(promo: OutOfGemsPromo, fileName: string) {
    const popup = this.createPopup(promo, fileName);
    CCasinoSceneManager.Get().AddPopUp(
      popup,
      engine.State_to_Touches,
      engine.eDisplayPriority_Default,
      this.popupLevel,
    );
    popup.SetOnDeleteHandler(this, () => this.onDeletePopupHendler());
    popup.onClosePopupEvent.AddDisposableEventListener(this, () => this.onClosePopupHendler());
  }

  createPopup(promo: OutOfGemsPromo, fileName: string): OutOfGemsPopup {
    return new OutOfGemsPopup(promo, fileName);
  }

  onDeletePopupHendler() {
    this.Delete();
  }

  onClosePopupHendler() {
    this.showGemShop();
  }

  #start() {
    if (CurrencyManager.GetBalance() >= this.cost) this.#log("current balance more or equel price");
    if (this.skipOutOfGems) {
      this.showGemShop();
      return this.Delete();
    }
    KezManager.LoadPageForTypeID(this.pageTypeId, this, (...answer) => this.#onPageLoaded(...answer));
    this.#sendRequest();
  }

  #onPageLoaded(page: PaymentPageRecord | null, resultCode: number, errorMessage: string) {
    if (resultCode === engine.eKezPaymentPageResult.Success) this.paymentPageId = page!.pageId;
    else this.#log(`Failed payment page load, reason : "${errorMessage}"`);
  }

  #sendRequest() {
    const request = new OutOfGemsRequest(this.pageTypeId, this.cost);
    const end = () => {
      if (request.IsValid()) this.#onOfferReceived(request.GetResponse());
      else this.showGemShop();
    };
    request.SetResponser(this, end);
    request.SetResponserError(this, end);
    AddRequest(request);
  }

  #onOfferReceived({ pageId, options }: PaymentPageRecord) {
    const callbacks = {
      successCb: (asset: KezAsset | null) => this.#showPromo(options, asset),
      failCb: (message: string) => {
        this.#log(`Failed load out of gems promo, reason : "${message}"`);
        this.showGemShop();
      },
      infoCb: (info: KezAsset | null) => this.#log(`Out of gems promo InfoMessace" ${JSON.stringify(info)}`),
      loadingCb: (message: string) => this.#log(`Loading out of gems promo in progress...: "${message}"`),
    };
    const { eDP_High } = engine.eDownloadPriority;
    KezAssetsManager.GetAssetById(`PaymentPage_${pageId}`, this, callbacks, eDP_High, true);
  }

  #showPromo(options: unknown[], art: KezAsset | null) {
    const folder = art?.items?.find((item) => item.name === "ui_assets")?.path;
    this.sendTracking();
    const fileName = `${folder}/promo_${Math.min(options.length, MAX_OFFERS)}_v3.xae`;
    if (!folder || !new CFile(fileName).IsExist()) return this.showGemShop();
    this.createOutOfGemsPopup({ promo_trigger: 0, fileName: "", triggerData: undefined, offers: options }, fileName);
  }

  #log(text: string) {
    engine.LOG(`${this.GetName()}: ${text}`);
  }
}
