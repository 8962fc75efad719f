import { engine } from "#engine";
import type { Offer } from "../commerce/transaction";
import { download } from "../downloads/download";
import { EnginePopup } from "../popups/EnginePopup";
import { MarketingArea } from "./MarketingArea";

interface Promotion {
  promo_trigger?: number;
  offers?: Offer[];
}

/** A promotion whose offers the engine shows and sells. It closes when one of them is bought. */
export class PromotionPopup extends EnginePopup {
  build({ promo_trigger = 0, offers = [] }: Promotion, path: string) {
    const area = new MarketingArea(this.world);
    area.triggerId = promo_trigger;
    area.popup = { OnClose: () => this.dismiss() };
    area.load(path);
    this.content.addChild(area);
    area.addCloseButton(false);
    area.init(offers);
    area.event(engine.EVENT_MARKETING_AREA_CONFIRMED).add(this, () => this.dismiss());
  }
}

/** Plays a video from the network. */
export class VideoPopup extends EnginePopup {
  url = "";
  readonly onFailed = this.handlers();

  protected override opened() {
    download(this.world, this.url, (video) => video ?? this.onFailed.run());
  }
}
