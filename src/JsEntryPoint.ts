import { Location } from "#Common/LocationUpdater/Location";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import { OfferService } from "#Common/OfferService/OfferService";
import "#Common/Promo/PromoPopup";
import "#Common/PromoInApp/PromoInAppPopup";
import { RunFlowQueue } from "#Common/RunFlow/RunFlowQueue";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import { TooltipQueueManager } from "#Common/TooltipQueueManager/TooltipQueueManager";
import { VipChatManager } from "#Common/VipChat/VipChatManager";
import { publish } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";
import { FeatureConfig } from "#Features/Base/FeatureConfig";
import { PileRewardsOrderManager } from "#Features/Common/MetaItem/PileRewardsOrderManager";
import { PurchaseConfirmationManager } from "#Features/Common/Purchase/PurchaseConfirmationManager";
import { ShootingConfig } from "#Features/Common/Shooting/ShootingConfig";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { PaymentPageManager } from "#KEZ/PaymentPageManager";
import { CRibbonManager } from "#Lobby/Ribbon/CRibbonManager";
import { CInAppManager } from "#Promos/CInAppManager";

/** The steps that start the long-lived managers, in this order: later ones rely on earlier ones. */
const steps: (() => void)[] = [
  () => MarketingHandlers.Init(),
  () => CInAppManager.Get(),
  () => CRibbonManager.Get(),
  () => Location.Get(),
  () => FeatureConfig.RegisterFeatureItems(),
  () => PurchaseConfirmationManager.Get(),
  () => SkuHandler.preload(),
  () => PaymentPageManager.Get(),
  () => OfferService.Get(),
  () => FeatureMessageManager.Get(),
  () => RunFlowQueue.init(),
  () => PileRewardsOrderManager.Get().init(),
  () => ShootingConfig.init(),
  () => VipChatManager.Get(),
  () => TooltipQueueManager.Get(),
];

/** Where the engine hands control to the client, once its code is loaded. */
export class JsEntryPoint {
  /** Called by the engine. A step that throws ends the start, and the engine gets the error. */
  static Initialize() {
    engine.LOG("JsEntryPoint initialize");
    for (const start of steps) start();
  }
}

publish("JsEntryPoint", JsEntryPoint);
