import { CNode } from "#CorvelFramework/CNode";
import { OwnProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import type { BoosterDelegateCalls } from "#engine/client";

/** The boosters of the running game, by type. */
export class SlotsBoosterAPI {
  static IsActivated(boosterType: number): boolean {
    return engine.JsSlotsBoosterAPI_IsActivated(boosterType);
  }

  static IsAnyDelegateActivatedExcept(boosterType: number): boolean {
    return engine.JsSlotsBoosterAPI_IsAnyDelegateActivatedExcept(boosterType);
  }

  static IsEnabled(): boolean {
    return engine.JsSlotsBoosterAPI_IsEnabled();
  }

  static SetActivated(boosterType: number, active: boolean) {
    engine.JsSlotsBoosterAPI_SetActivated(boosterType, active);
  }

  static AddBoosterExtensionDelegate(item: BoosterExtensionDelegate, btypes: number[]) {
    engine.JsSlotsBoosterAPI_AddBoosterExtensionDelegate(handleOf(item), btypes);
  }
}

/** What a game adds to boosters of some types. Games extend it and add it to `SlotsBoosterAPI`; the engine calls it. */
export class BoosterExtensionDelegate extends CNode implements BoosterDelegateCalls {
  constructor() {
    super(new OwnProxy(engine.JsBoosterExtensionDelegate()));
  }

  OnDelegateEvent(_eType: number, _event: number) {}

  /** The panel that the control panel shows for the booster, if any. */
  CreateControlPanelInfoPanel(_eType: number, _params: unknown): unknown {
    return null;
  }

  /** Returns what the banner shows, as JSON text. */
  GetBannerInfo(): string {
    return "{}";
  }

  IsPrimary(): boolean {
    return false;
  }

  InfoPanelVisibilityChanged(visible: boolean) {
    engine.BoosterExtensionDelegate_InfoPanelVisibilityChanged(this.engineHandle, visible);
  }
}
