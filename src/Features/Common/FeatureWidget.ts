import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { engine, type Vector } from "#engine";
import type { FeatureWidgetCalls } from "#engine/client";
import { CGame } from "#GameScene/CGame";

/** The ids of games that have room for the compact widget only. */
const GAMES_WITH_MINI_WIDGET = [175, 5108, 5096];

/**
 * The base of a feature's widget in the lobby or a game. A widget that derives from the engine's top widget is placed
 * by the engine, which calls its hooks; other widgets are placed by their owner.
 */
export class FeatureWidget extends CSprite implements FeatureWidgetCalls {
  m_baseScale: Vector = [0, 0];
  m_isPlacedAbovePopup = false;
  m_isPlacedInControlPanel = false;

  constructor(readonly m_derivedFromTopWidget: boolean) {
    super(m_derivedFromTopWidget ? new OwnProxy(engine.JsFeatureWidget(null)) : undefined);
  }

  /** Whether features show their compact widget on this device and in this game. */
  static UseMiniWidget(): boolean {
    const isWeb = engine.OS === engine.OS_EMSCRIPTEN;
    if (!CGame.Get()) return !isWeb && engine.IPhone;
    const scenes = CCasinoSceneManager.Get();
    if (isWeb && scenes.IsWebVertical()) return false;
    return FeatureWidget.UseMiniWidgetInCurrentGame() || engine.IPhone !== scenes.IsLandscapeOrientation();
  }

  static UseMiniWidgetInCurrentGame(): boolean {
    return GAMES_WITH_MINI_WIDGET.includes(CCommon.Get().GetCurrentGameId());
  }

  IsDerivedFromTopWidget(): boolean {
    return this.m_derivedFromTopWidget;
  }

  // For the engine, or for the owner that places the widget

  GetCustomOffset(): Vector {
    return [0, 0];
  }

  GetCustomScale(): Vector {
    return [1, 1];
  }

  /** `event` is one of `eWidgetEvent`. */
  OnWidgetUIEvent(_event: number) {}

  IsPlacedAbovePopup(): boolean {
    return this.m_isPlacedAbovePopup;
  }

  SetIsPlacedAbovePopup(isPlaced: boolean) {
    this.m_isPlacedAbovePopup = isPlaced;
  }

  IsPlacedInControlPanel(): boolean {
    return this.m_isPlacedInControlPanel;
  }

  SetIsPlacedInControlPanel(isPlaced: boolean) {
    this.m_isPlacedInControlPanel = isPlaced;
  }

  // The engine's side of the widget

  /** Tells the engine how much room the widget takes. */
  UIResize(size_x: number, size_y: number) {
    engine.JsFeatureWidget_UIResize(this.engineHandle, size_x, size_y);
  }

  UpdateCollectedItemsCount(count: number) {
    engine.JsFeatureWidget_UpdateCollectedItemsCount(this.engineHandle, count);
  }

  ShowDotBadge(val: boolean) {
    engine.JsFeatureWidget_ShowDotBadge(this.engineHandle, val);
  }

  ShowClockBadge(val: boolean) {
    engine.JsFeatureWidget_ShowClockBadge(this.engineHandle, val);
  }
}
