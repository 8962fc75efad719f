import type { Vector } from "#engine";
import type { PopupCalls } from "#engine/client";
import { line, PropertyAction } from "../actions/PropertyAction";
import { openPlayer } from "../compositions/loadArt";
import type { Player } from "../compositions/Player";
import { Environment } from "../environment/Environment";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";
import { RenderTarget } from "../scene/RenderTarget";
import { SpriteLoader } from "../scene/SpriteLoader";
import { EngineSound } from "../sound/EngineSound";
import type { World } from "../World";

/** `default` must be 0: the client may pass nothing in place of 0. */
export const ShowAnimation = { default: 0, none: 1, scale: 2, noStart: 3 } as const;

/** Seconds that a popup takes to open and to close. */
const ANIMATION_TIME = 0.2;
/** The size that popups are laid out for. */
const LAYOUT_SIZE: Vector = [1334, 750];

/**
 * A popup with its fade and content layers. When its turn in the queue comes, it loads, takes its place and shows.
 * Closing calls the close handlers at once, and deletes the popup a little later.
 */
export class EnginePopup extends EngineSprite {
  declare readonly client: ClientObjects<PopupCalls>;
  animation: number = ShowAnimation.default;
  fadeOpacity = 0.7;
  isLoadedInBackground = false;
  /** Seconds between the end of the loading and the show. */
  endLoadDelay = 0;
  isBackButtonEnabled = true;
  unlocksSpacebar = false;
  /** The name of the client's file that lists what is to be preloaded. */
  preloadList = "";
  /** True from the popup's turn in the queue until it opens. */
  isComing = false;
  isOpen = false;
  isClosing = false;

  readonly fade = this.layer("LayerFade");
  readonly content = this.layer("LayerPopUp");
  backPicture: EngineSprite | null = null;
  sound: EngineSound | null = null;

  readonly onClose = this.handlers();
  /** The popup's own delete handlers; they run before those of the node. */
  readonly onPopupDelete = this.handlers();

  constructor(world: World) {
    super(world);
    this.fade.opacity = 0;
    this.onDelete.add(null, () => this.onPopupDelete.run());
  }

  /** Shows a layout in the popup. */
  load(path: string): Player {
    const layout = openPlayer(this.world, this.world.get(Environment).fullPath(path));
    this.content.addChild(layout);
    return layout;
  }

  /** Loads the popup and opens it, over a few frames. */
  enter() {
    this.isComing = true;
    this.fit();
    this.proceed(this.entrance());
  }

  protected *entrance(): Generator<void> {
    this.call("WasAddedToSceneManager");
    yield;
    if (this.call("ShouldPreloadResources")) {
      this.preloadList = this.call("GetDescriptionFileName") ?? "";
      yield;
      this.call("Create");
    }
    if (this.isLoadedInBackground) {
      this.call("LoadResources");
      yield;
      yield* this.loading();
      this.call("EndLoadInBackgroundInternal");
    }
  }

  /** Loads the textures that the client names. */
  protected *loading(): Generator<void> {
    const loader = Object.assign(new SpriteLoader(this.world), { isAutoDelete: true });
    if (!this.call("BackgroundLoadingInternal", loader)) return loader.start();
    let isLoaded = false;
    loader.onEnd.add(this, () => {
      this.world.later(() => {
        isLoaded = true;
      }, this.endLoadDelay);
    });
    loader.start();
    while (!isLoaded) yield;
  }

  private proceed(steps: Iterator<void>) {
    if (this.isClosing || this.isDying) return;
    if (!steps.next().done) this.world.later(() => this.proceed(steps));
    else if (!this.isClosing) {
      this.place();
      if (!this.isOpen) this.step("OnShowInternal", () => this.open());
    }
  }

  /** Opens the popup; does nothing before its turn in the queue. The client may call this before the engine does. */
  open() {
    if (!this.isComing || this.isClosing) return;
    this.isComing = false;
    this.isOpen = true;
    this.world.root.popups.addChild(this);
    this.fadeTo(this.fadeOpacity, this.animation === ShowAnimation.none ? 0 : ANIMATION_TIME);
    this.opened();
  }

  protected opened() {}

  /** Closes the popup; a second call, while it leaves the screen, does nothing. */
  close() {
    if (this.isClosing || this.isDying) return;
    this.isClosing = true;
    this.closed();
    this.onClose.run();
    this.fadeTo(0, ANIMATION_TIME);
    this.world.later(() => this.leave(), this.isOpen ? ANIMATION_TIME : 0);
  }

  protected closed() {}

  /** Deletes the popup once it has left the screen. */
  protected leave() {
    this.delete();
  }

  /** Closes the popup as its own close button does. */
  dismiss() {
    this.step("OnClose", () => this.close());
  }

  /** Passes the back key to the open popup; returns whether the popup has handled it. */
  back(): boolean {
    return this.isOpen && this.isBackButtonEnabled && this.goBack();
  }

  /** Offers the back key to the client object. Without one, the popup closes. */
  protected goBack(): boolean {
    return Boolean(
      this.step("OnBack", () => {
        this.close();
        return true;
      }),
    );
  }

  /** Gives the popup and its fade the size of the screen. */
  fit() {
    const [width, height] = this.world.root.size;
    this.size = [width, height];
    this.position = [width / 2, height / 2];
    this.fade.size = [width, height];
  }

  /** Places the content where the client wants it. */
  place() {
    const own = this.geometry([1, 1], [0, 0]);
    const [scaleX, scaleY, x, y] = this.step("ChangePopUpGeometry", () => own, [1, 1], [0, 0]) ?? own;
    this.content.scale = [scaleX, scaleY];
    this.content.position = [x, y];
  }

  /** Returns the scale and the position at which a layout of `LAYOUT_SIZE` fits into the screen. */
  geometry(scale: Vector, offset: Vector): [number, number, number, number] {
    const [, , ...place] = this.world.get(Environment).fitPopup([...LAYOUT_SIZE, ...scale, ...offset], false);
    return place;
  }

  fadeTo(opacity: number, seconds: number) {
    this.fade.clearActions();
    this.fade.addAction(new PropertyAction(this.world, this.fade, "opacity", line([opacity]), seconds));
  }

  setBackPicture(sprite: EngineSprite | null) {
    this.backPicture?.detach();
    this.backPicture = sprite;
    if (sprite) this.addChild(sprite, -1);
  }

  /** Draws the screen behind the popup into a picture. */
  addBackPicture() {
    this.backPicture?.delete();
    const picture = new RenderTarget(this.world);
    picture.fit(this.world.root.size);
    this.setBackPicture(picture);
  }

  /** Plays a sound as long as the popup is there. */
  setSound(file: string) {
    this.deleteSound();
    this.sound = Object.assign(new EngineSound(this.world), { file, isLooping: true });
    this.addChild(this.sound);
  }

  deleteSound() {
    this.sound?.delete();
    this.sound = null;
  }

  playSound(delay: number) {
    const { sound } = this;
    this.world.later(() => sound?.isDying || sound?.play(), delay);
  }

  /** Fits the popup into the screen after that was turned. */
  screenTurned() {
    this.fit();
    if (this.isOpen) this.place();
  }

  /** True also before the popup's turn in the queue has come. */
  override get isStopped(): boolean {
    return !this.parent || super.isStopped;
  }

  protected override wasDeleted() {
    if (this.unlocksSpacebar) this.world.root.isSpacebarLocked = false;
    super.wasDeleted();
  }

  private layer(name: string) {
    const layer = new EngineSprite(this.world);
    layer.name = name;
    this.addChild(layer);
    return layer;
  }
}
