import { engine, type Vector } from "#engine";
import type { World } from "../World";
import type { EngineNode } from "./EngineNode";
import { EngineSprite } from "./EngineSprite";

const SCREEN: Vector = [1334, 750];

/** The root of the scene with its layers, from the back to the front. */
export class SceneManager extends EngineSprite {
  /** The lobby, the open game and what else fills the screen. */
  readonly scenes = this.layer("Scenes");
  /** The top panel. */
  readonly panels = this.layer("Panels");
  readonly widgets = this.layer("WidgetScene");
  readonly widgetsUnderPopups = this.layer("WidgetSceneUnderPopUp");
  readonly popups = this.layer("PopUps");
  readonly widgetsAbovePopups = this.layer("WidgetSceneAbovePopUp");
  readonly effects = this.layer("WidgetSceneForFx");

  readonly onFriendsPermission = this.handlers();
  readonly onOrientationChanged = this.handlers();
  readonly onKeyboardShown = this.handlers();
  readonly onKeyboardHidden = this.handlers();

  isChangingOrientation = false;
  private callOffRest = () => {};
  private readonly placedWidgets = new Set<EngineNode>();
  keyboardSize: Vector = [0, 0];
  isSpacebarLocked = false;
  isBackButtonLocked = false;
  cashierState = 0;
  lastPlayedGames: number[] = [];
  loader: EngineNode | null = null;

  constructor(world: World) {
    super(world);
    this.anchor = [0, 0];
    this.size = [...SCREEN];
    this.name = "CasinoSceneManager";
  }

  get isLandscape() {
    return this.size[0] >= this.size[1];
  }

  /** Turns the screen, and calls `onOrientationChanged` when it has come to rest. */
  turn(isLandscape: boolean) {
    if (isLandscape === this.isLandscape) return;
    this.callOffRest();
    this.isChangingOrientation = true;
    this.size = [this.size[1], this.size[0]];
    this.callOffRest = this.world.later(() => {
      this.isChangingOrientation = false;
      this.onOrientationChanged.run();
    }, 0.3);
  }

  /** Shows a loader over the scenes until the game behind it is ready. */
  showLoader(loader: EngineNode) {
    this.loader = loader;
    this.scenes.addChild(loader, 1);
    this.event(engine.EVENT_ON_GAME_READY).add(loader, () => loader.delete(), true);
  }

  /** Puts a widget into a layer until the player goes to another scene. */
  placeWidget(widget: EngineNode, layer: EngineSprite, priority: number) {
    layer.addChild(widget, priority);
    this.placedWidgets.add(widget);
  }

  /** Deletes the placed widgets when the player goes to another scene. */
  removeWidgets() {
    for (const widget of this.placedWidgets) widget.delete();
    this.placedWidgets.clear();
  }

  enableWidgets(isEnabled: boolean) {
    for (const layer of [this.widgets, this.widgetsUnderPopups, this.widgetsAbovePopups]) layer.isActive = isEnabled;
    this.raise(isEnabled ? engine.EVENT_WIDGET_SCENE_ENABLE : engine.EVENT_WIDGET_SCENE_DISABLED);
  }

  showKeyboard(size: Vector) {
    this.keyboardSize = size;
    this.onKeyboardShown.run();
  }

  hideKeyboard() {
    this.keyboardSize = [0, 0];
    this.onKeyboardHidden.run();
  }

  /** The sprites that a touch reaches, from the front to the back. */
  *touched(node: EngineNode = this): Generator<EngineSprite> {
    if (!node.isTouchesOn || node.isCovered) return;
    if (node instanceof EngineSprite && !node.isDrawn) return;
    for (const child of [...node.children].reverse()) yield* this.touched(child);
    if (node instanceof EngineSprite) yield node;
  }

  private layer(name: string): EngineSprite {
    const layer = new EngineSprite(this.world);
    layer.name = name;
    layer.anchor = [0, 0];
    this.addChild(layer);
    return layer;
  }
}
