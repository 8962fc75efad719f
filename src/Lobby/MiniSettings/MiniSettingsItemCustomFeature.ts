/*
 * Builds a menu row around an icon player handed in by its creator. Init runs the parse function,
 * which takes the icon, copies it into the plate and deletes it; each later show decides anew
 * whether the row is enabled.
 */
import { KivUserInterface } from "#Common/CKivUserInterface";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { badgeLayers, placeBadge } from "#Lobby/MiniSettings/badges";
import { MiniSettingsItem, type PlateFunction } from "#Lobby/MiniSettings/MiniSettingsItem";
import { discard, enablePlate, parseItem, parseItemAnimation } from "#Lobby/MiniSettings/MiniSettingsParsers";

/** A row that a feature has added. */
export class MiniSettingsItemCustomFeature extends MiniSettingsItem {
  constructor(
    readonly featureName: string,
    title: string,
    /** The feature's icon, which the row copies and then deletes. */
    public iconPlayer: CAEPlayer | null,
    /** Whether the row can't be used while the loading screen shows. */
    readonly disableOnPreloader: boolean,
  ) {
    super(title, "", parseCustomFeatureItem as PlateFunction);
    // Assigned after super() because the arrow function uses `this`.
    this.showFunc = () => this.OnShow();
  }

  OnShow() {
    const isLoading = KivUserInterface.GetCurrentLocation() === engine.eKivScreens.eLoadingScreen;
    this.SetState(!(this.disableOnPreloader && isLoading));
  }

  SetState(isEnabled: boolean) {
    enablePlate(this, isEnabled);
  }
}

export function parseCustomFeatureItem(item: MiniSettingsItemCustomFeature): boolean {
  const { plate, iconPlayer } = item;
  // The row gives up its reference first, since the icon is deleted on both paths below.
  item.iconPlayer = null;
  // Without a plate or button no plate can take the icon, so it is deleted here.
  if (!parseItem(item)) {
    SAFE_DELETE_NODE(iconPlayer);
    return false;
  }
  if (iconPlayer) {
    parseItemAnimation(item, iconPlayer);
    discard(plate!, iconPlayer);
  }
  placeBadge(badgeLayers(plate!));
  return true;
}
