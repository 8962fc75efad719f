import { enablePlayer } from "#Common/MarketingHandlers/enablePlayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import type { CMarketingArea } from "#Promos/CMarketingArea";

/** Logs which marketing areas are shown. */
export class QuindaraMarketingHandler extends ProcessingMarketing {
  constructor() {
    super();
    this.SetName("QuindaraMarketingHandler");
  }

  override HandleMarketingArea(marketingArea: CMarketingArea) {
    engine.LOG(`QuindaraMarketingHandler handle marketing area : ${marketingArea.GetResource().GetName()}`);
  }

  EnablePlayer(bundle: CAEPlayer, layerName: string): CAEPlayer | null {
    return enablePlayer(bundle, layerName);
  }
}
