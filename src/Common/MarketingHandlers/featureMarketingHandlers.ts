import {
  BrenmoorSkuDelegate,
  GloomdexSkuDelegate,
  ScrimletSkuDelegate,
} from "#Common/MarketingHandlers/SkuDelegates/featureSkuDelegates";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";

// Rewards that their features take care of. The inbox shows their cards also while the feature isn't there.

export class GloomdexMarketingHandler extends ProcessingMarketing {
  constructor() {
    super();
    this.SetName("GloomdexMarketingHandler");
    InboxSkuDelegatesRegistry.Get().Register(eKezBundleId.Gloomdex, new GloomdexSkuDelegate());
  }
}

export class BrenmoorMarketingHandler extends ProcessingMarketing {
  constructor() {
    super();
    this.SetName("BrenmoorMarketingHandler");
    InboxSkuDelegatesRegistry.Get().Register(eKezBundleId.Brenmoor, new BrenmoorSkuDelegate());
  }
}

export class ScrimletMarketingHandler extends ProcessingMarketing {
  constructor() {
    super();
    this.SetName("ScrimletMarketingHandler");
    InboxSkuDelegatesRegistry.Get().Register(eKezBundleId.Scrimlet, new ScrimletSkuDelegate());
  }
}
