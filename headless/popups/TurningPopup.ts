import type { TurningPopupCalls } from "#engine/client";
import type { Player } from "../compositions/Player";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";
import { EnginePopup } from "./EnginePopup";

/** A popup laid out for landscape: it turns a portrait screen before it shows, and back when it is deleted. */
export class TurningPopup extends EnginePopup {
  declare readonly client: ClientObjects<TurningPopupCalls>;
  allowsBackPicture = true;
  hasTurnedScreen = false;
  /** The popup's main composition: the one loaded last, or another that the client has set. */
  player: EngineSprite | null = null;
  colourSprite: EngineSprite | null = null;

  paintBackBlack() {
    this.colourSprite = new EngineSprite(this.world);
    this.colourSprite.colour = [0, 0, 0, 1];
    this.addChild(this.colourSprite, -1);
  }

  protected override *entrance() {
    yield* super.entrance();
    const { root } = this.world;
    if (!this.step("ShouldChangeOrientationInternal", () => !root.isLandscape)) return;
    this.hasTurnedScreen = !root.isLandscape;
    root.turn(true);
    while (root.isChangingOrientation) yield;
  }

  override load(path: string): Player {
    const player = super.load(path);
    this.player = player;
    return player;
  }

  protected override opened() {
    if (!this.backPicture) this.addBackPicture();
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
