import { KivUserInterface } from "#Common/CKivUserInterface";
import type { DefaultAnimationQueueItem } from "#Common/UserInterface/DefaultAnimationQueueItem";
import { DefaultAnimationQueueItemParams } from "#Common/UserInterface/DefaultAnimationQueueItemParams";
import { engine } from "#engine";
import type { Feature } from "#Features/Base/Feature";
import type { StateType } from "#Features/Common/StateController/StateController";
import { WidgetShooting } from "#Features/Common/Widget/WidgetShooting";
import { WidgetViewBase } from "#Features/Common/Widget/WidgetViewBase";

/**
 * Gives a feature a widget in the lobby and in the games: makes the widget's view when the lobby or a game is ready,
 * unless the view exists already. Features derive from it, and call `clear` when they are deleted.
 */
export class WidgetControllerBase {
  view: WidgetViewBase | null = null;

  constructor(readonly feature: Feature) {}

  // What features override

  get viewPath(): string {
    return "";
  }

  /** The path of the composition that flies into the widget; without a path there are no flights. */
  get shootingPath(): string {
    return "";
  }

  get isWidgetInactive(): boolean {
    return !this.view;
  }

  /** Whether the view may change its state now. */
  get isWidgetReadyForUpdate(): boolean {
    return Boolean(this.view?.isActiveHolder);
  }

  /** Whether to make a view now. Overrides have to ask `super`, too: there may be a view already. */
  get isWidgetReadyForCreate(): boolean {
    return this.isWidgetInactive;
  }

  get isWidgetReadyForShooting(): boolean {
    return Boolean(this.view && this.shootingPath);
  }

  _createViewRealization(): WidgetViewBase {
    return new WidgetViewBase(this.viewPath);
  }

  _initViewStates() {
    this.view!.initStates();
  }

  viewWasUpdated(_state: StateType) {}

  _onShootingStart() {}

  _onShootingEnd() {}

  _finishWidgetQueue(item: DefaultAnimationQueueItem) {
    item.Finish();
  }

  sendErrorNewLobbyDontActive() {}

  // The view

  /** Makes the view whenever the lobby or a game is ready. Returns false when the interface takes no widgets. */
  init(): boolean {
    if (!KivUserInterface.IsUIEnabled()) {
      this.sendErrorNewLobbyDontActive();
      return false;
    }
    const ui = KivUserInterface.Get();
    const { eGameReadyForWidget, eLobbyReadyForWidget } = engine.eInterfaceEvents;
    ui.SetKivEventHandler(eGameReadyForWidget, this.feature, () => this._onGameLoaded(), false);
    ui.SetKivEventHandler(eLobbyReadyForWidget, this.feature, () => this._onLobbyLoaded(), false);
    return true;
  }

  _onLobbyLoaded() {
    this._createView();
  }

  _onGameLoaded() {
    this._createView();
  }

  _createView() {
    if (!this.isWidgetReadyForCreate) return;
    const view = this._createViewRealization();
    this.view = view;
    view.init();
    // The engine may report the deletion late, when there is a new view already.
    view.SetOnDeleteHandler(this.feature, () => {
      if (this.view === view) this.onViewDeleteHandler();
    });
    KivUserInterface.Get().AddWidget(view, this.feature);
    this._initViewStates();
    this._updateView();
  }

  _updateView(force = false) {
    if (this.isWidgetReadyForUpdate) this.viewWasUpdated(this.view!.changeStateByCondition(force));
  }

  /** Hides the view, and then deletes it. */
  _hideView() {
    if (!this.view) return;
    this.view.onHideEvent.AddDisposableEventListener(this.view, () => this.onHideHandler());
    this.view.hide();
  }

  onHideHandler() {
    this.clear();
  }

  onViewDeleteHandler() {
    this.view = null;
  }

  clear() {
    this.view?.Delete();
    this.view = null;
  }

  // Turns in the interface's queue

  /** Calls back when the feature's turn in the interface's queue comes, and ends the turn right after that. */
  _requestWindgetQueue(callback: () => void) {
    const params = new DefaultAnimationQueueItemParams(true);
    KivUserInterface.Get().RequestDefaultAnimationQueueItem(this.feature, params, (item) => {
      try {
        callback();
      } finally {
        this._finishWidgetQueue(item);
      }
    });
  }

  createShooting(amount: number) {
    if (!this.isWidgetReadyForShooting) return;
    const shooting = new WidgetShooting(this.feature, this.shootingPath);
    shooting.onShootingStart.AddDisposableEventListener(this.view!, () => this._onShootingStart());
    shooting.onShootingEnd.AddDisposableEventListener(this.view!, () => this._onShootingEnd());
    shooting.create(amount);
  }
}
