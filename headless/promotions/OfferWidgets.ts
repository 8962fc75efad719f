import { alive } from "../scene/EngineObject";
import { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";

/** The widgets on the screen, each for a time-limited offer. */
export class OfferWidgets {
  private readonly widgets = new Map<string, EngineSprite>();

  constructor(private readonly world: World) {}

  show(offerId: string): EngineSprite {
    const widget = new EngineSprite(this.world);
    this.world.root.widgets.addChild(widget);
    this.widgets.set(offerId, widget);
    return widget;
  }

  of(offerId: string): EngineSprite | null {
    return alive(this.widgets.get(offerId) ?? null);
  }
}
