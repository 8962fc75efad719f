import type { SlotBoostersOperations } from "#engine/slotBoosters";
import type { World } from "../World";
import { BoosterDelegate, SlotBoosters } from "./SlotBoosters";

export function slotBoostersOperations(world: World): SlotBoostersOperations {
  const boosters = world.get(SlotBoosters);

  return {
    JsSlotsBoosterAPI_IsActivated: (boosterType) => boosters.isActive(boosterType),
    JsSlotsBoosterAPI_IsAnyDelegateActivatedExcept: (boosterType) => boosters.hasOtherDelegate(boosterType),
    JsSlotsBoosterAPI_IsEnabled: () => boosters.isEnabled,
    JsSlotsBoosterAPI_SetActivated: (boosterType, active) => boosters.setActive(boosterType, active),
    JsSlotsBoosterAPI_AddBoosterExtensionDelegate: (delegate: BoosterDelegate, types) => boosters.add(delegate, types),

    JsBoosterExtensionDelegate: () => new BoosterDelegate(world),
    // Without a control panel on a screen nothing makes room for the info panel.
    BoosterExtensionDelegate_InfoPanelVisibilityChanged: () => {},
  };
}
