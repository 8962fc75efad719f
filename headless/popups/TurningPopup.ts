import { EngineSprite } from "../scene/EngineSprite";
import { EnginePopup } from "./EnginePopup";

/** A popup laid out for landscape: it turns a portrait screen before it shows, and back when it has gone. */
export class TurningPopup extends EnginePopup {
  allowsBackPicture = true;
  hasTurnedScreen = false;
  /** The composition player that the client keeps here. */
  player: EngineSprite | null = null;
  colourSprite: EngineSprite | null = null;

  paintBackBlack() {
    this.colourSprite = new EngineSprite(this.world);
    this.colourSprite.colour = [0, 0, 0, 1];
    this.addChild(this.colourSprite, -1);
  }

  protected override *entrance() {
    yield* super.entrance();
    if (!this.call("ShouldChangeOrientationInternal")) return;
    const { root } = this.world;
    this.hasTurnedScreen = !root.isLandscape;
    root.turn(true);
    while (root.isChangingOrientation) yield;
  }

  override open() {
    if (!this.isOpen && this.allowsBackPicture && !this.backPicture) this.addBackPicture();
    super.open();
  }

  override addBackPicture() {
    if (this.allowsBackPicture) super.addBackPicture();
  }

  override screenTurned() {
    this.fit();
    this.call("OnDidChangedOrientationInternal");
    super.screenTurned();
  }

  protected override wasDeleted() {
    super.wasDeleted();
    if (this.hasTurnedScreen) this.world.root.turn(false);
  }
}
