import type { Handle } from "./values";

/** The boosters of the running game, by type, and the delegates that extend them. */
export interface SlotBoostersOperations {
  JsSlotsBoosterAPI_IsActivated(boosterType: number): boolean;
  /** Whether a delegate of another type is active. */
  JsSlotsBoosterAPI_IsAnyDelegateActivatedExcept(boosterType: number): boolean;
  JsSlotsBoosterAPI_IsEnabled(): boolean;
  JsSlotsBoosterAPI_SetActivated(boosterType: number, active: boolean): void;
  JsSlotsBoosterAPI_AddBoosterExtensionDelegate(delegate: Handle, boosterTypes: number[]): void;

  JsBoosterExtensionDelegate(): Handle;
  BoosterExtensionDelegate_InfoPanelVisibilityChanged(delegate: Handle, visible: boolean): void;
}
