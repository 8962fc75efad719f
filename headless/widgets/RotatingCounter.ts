import { EngineSprite } from "../scene/EngineSprite";
import type { EngineSound } from "../sound/EngineSound";
import { PhantomCounter } from "./PhantomCounter";

/** A counter that can be switched off: then it shows `inactiveLook` in place of `activeLook`. */
export class RotatingCounter extends PhantomCounter {
  readonly container = new EngineSprite(this.world);
  readonly activeLook = new EngineSprite(this.world);
  readonly inactiveLook = new EngineSprite(this.world);
  readonly sounds: { on?: EngineSound; off?: EngineSound } = {};
  /** Whether the counter counts to a new value, rather than showing it at once. */
  isSmooth = false;

  constructor(...args: ConstructorParameters<typeof PhantomCounter>) {
    super(...args);
    this.addChild(this.container);
    this.container.addChild(this.activeLook);
    this.container.addChild(this.inactiveLook);
    this.activate(true, false);
  }

  activate(isActive: boolean, isHeard: boolean) {
    this.activeLook.isActive = isActive;
    this.inactiveLook.isActive = !isActive;
    if (isHeard) this.sounds[isActive ? "on" : "off"]?.play();
  }

  setValue(value: number) {
    if (this.isSmooth) this.switchTo(value);
    else this.init(value, 0);
  }
}
