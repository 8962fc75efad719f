/*
 * Builds the table of functions through which callers make and drive power meter items, custom
 * icons and floating notifications. The functions that make a widget tie it to the given world and
 * return the object itself, and the others take that object back as their first argument. The
 * table holds no state of its own, so what a later call reads is what an earlier one left on the
 * widget.
 */
import type { HostWidgetOperations } from "#engine/hostWidgets";
import { openPlayer } from "../compositions/loadArt";
import { Player } from "../compositions/Player";
import type { World } from "../World";
import { CustomIcon } from "./CustomIcon";
import { FloatingNotification, NotificationTuner } from "./FloatingNotification";
import { PowerMeterItem } from "./PowerMeterItem";

export function hostWidgetOperations(world: World): HostWidgetOperations {
  return {
    JsUIKPowerMeterItem: (path, eligibleBets) => {
      const item = Object.assign(new PowerMeterItem(world), { eligibleBets });
      item.addChild(openPlayer(world, path));
      return item;
    },
    JsPowerMeeterItem_UpdateParams: (item: PowerMeterItem, eligibleBets) => {
      item.eligibleBets = eligibleBets;
    },
    JsPowerMeeterItem_GetInfoLabel: (item: PowerMeterItem) => item.infoLabel,
    JsPowerMeeterItem_GetPlayer: (item: PowerMeterItem) => item.player,
    // Counted from the list of bets at each call, so an item with three eligible bets gives 3, and
    // an update of the list changes the total too.
    JsPowerMeeterItem_GetTotalItems: (item: PowerMeterItem) => item.eligibleBets.length,
    // Not needed: the client draws the meter, and names the eligible bets when it makes or updates the item.
    JsPowerMeeterItem_SetUseCustomArt: () => {},
    JsKivUserInterface_SetCollectibleFeatureEligibleAttribute: () => {},
    JsPowerMeeterItem_SetActiveItemIndex: () => {},
    JsPowerMeeterItem_SetMaxOutState: () => {},

    JsCustomIcon: (imagePath) => {
      const icon = new CustomIcon(world);
      icon.spinner = new Player(world);
      icon.resources = new Player(world);
      icon.addChild(icon.resources);
      icon.addChild(icon.spinner);
      // Comes last, when both players are set and attached. A path that is not a string is
      // replaced, so show gets a string in either case.
      icon.show(typeof imagePath === "string" ? imagePath : "");
      return icon;
    },
    JsCustomIcon_GetResources: (icon: CustomIcon) => icon.resources,
    JsCustomIcon_GetSpinnerPlayer: (icon: CustomIcon) => icon.spinner,
    // Shows the picture the icon already holds, by the same method that a change of image uses.
    JsCustomIcon_UpdateInfo: (icon: CustomIcon) => icon.show(icon.picture),
    JsCustomIcon_UpdateImage: (icon: CustomIcon, imagePath) => icon.show(imagePath),

    JsFloatingNotification: (path) => Object.assign(new FloatingNotification(world), { path }),
    JsFloatingNotification_ShowNotification: (notification: FloatingNotification, tuner: NotificationTuner) =>
      notification.show(tuner),
    JsFloatingNotificationTuner: () => new NotificationTuner(world),
  };
}
