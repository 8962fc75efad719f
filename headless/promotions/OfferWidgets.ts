import { alive } from "../scene/EngineObject";
import { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";

/** The widgets of the time-limited offers that stand on the screen. */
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
