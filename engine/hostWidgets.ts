import type { Handle } from "./values";

/** Widgets that the engine draws for the interface host: power meters, downloadable icons, floating notifications. */
export interface HostWidgetOperations {
  /** Shows how close the player's bet is to the highest of the eligible bets. */
  JsUIKPowerMeterItem(
    path: string,
    eligibleBets: readonly number[],
    skipUltraBet: boolean,
    skipIneligible: boolean,
    useSectors: boolean,
    useUserBets: boolean,
  ): Handle;
  JsPowerMeeterItem_UpdateParams(
    item: Handle,
    eligibleBets: readonly number[],
    skipUltraBet: boolean,
    skipIneligible: boolean,
    useSectors: boolean,
    useUserBets: boolean,
  ): void;
  JsPowerMeeterItem_GetInfoLabel(item: Handle): Handle | null;
  JsPowerMeeterItem_GetPlayer(item: Handle): Handle | null;
  JsPowerMeeterItem_SetUseCustomArt(item: Handle): void;
  JsPowerMeeterItem_SetActiveItemIndex(item: Handle, index: number): void;
  JsPowerMeeterItem_GetTotalItems(item: Handle): number;
  JsPowerMeeterItem_SetMaxOutState(item: Handle, isMaxOut: boolean): void;
  /** Lets an attribute of a collectible feature decide which bets are eligible. */
  JsKivUserInterface_SetCollectibleFeatureEligibleAttribute(
    item: Handle,
    feature: Handle,
    attributeId: number,
    attributeName: string,
  ): void;

  /** An icon that shows a spinner until its picture is there; "" for the spinner alone. */
  JsCustomIcon(imagePath: unknown): Handle;
  JsCustomIcon_GetResources(icon: Handle): Handle | null;
  JsCustomIcon_GetSpinnerPlayer(icon: Handle): Handle | null;
  /** Looks for the picture again. */
  JsCustomIcon_UpdateInfo(icon: Handle): void;
  JsCustomIcon_UpdateImage(icon: Handle, imagePath: string): void;

  JsFloatingNotification(path: string): Handle;
  /** Plays the notification above everything, after the tuner's `Apply` has set up its player. */
  JsFloatingNotification_ShowNotification(notification: Handle, tuner: Handle): void;
  JsFloatingNotificationTuner(): Handle;
}
