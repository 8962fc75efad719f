/*
 * Pairs two menu items on one plate: each is bound to its own button there, and OnShow refreshes
 * both.
 */
import { CCommon } from "#Common/CGameCommon";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { eMS_ID } from "#Lobby/MiniSettings/MiniSettingsIds";
import { MiniSettingsItem } from "#Lobby/MiniSettings/MiniSettingsItem";

/** The last row of the second layout: two items side by side. */
export class MiniSettingsDoubleItem {
  constructor(
    public itemRight: MiniSettingsItem,
    public itemLeft: MiniSettingsItem,
  ) {}

  static Create(type_left: number, type_right: number): MiniSettingsDoubleItem {
    // MiniSettingsItem.Create returns null for a VIP chat that isn't enabled, so neither side may
    // be that kind.
    const left = MiniSettingsItem.Create(type_left)!;
    return new MiniSettingsDoubleItem(MiniSettingsItem.Create(type_right)!, left);
  }

  Init(plate: CAEPlayer) {
    const { itemLeft, itemRight } = this;
    itemLeft.Init(plate, "btn_plate_left");
    itemRight.Init(plate, "btn_plate_right");
    // The overlay and the disabling cover the left item only, so full screen belongs on that side.
    if (itemLeft.type === eMS_ID.kFullScreen && !CCommon.Get().IsFullScreenModeSupported()) {
      plate.FirstLayer("disabled_left")?.ActivateState("disable");
      itemLeft.button?.SetEnable(false);
    }
  }

  OnShow() {
    for (const item of [this.itemLeft, this.itemRight]) item.showFunc?.(item);
  }
}
