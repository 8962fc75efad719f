import { LocationList } from "#Common/LocationUpdater/LocationList";

/** Where the player is now, and which places they came to and left since the last `onEventChanged`. */
export class LocationData extends LocationList {
  readonly in = new LocationList();
  readonly out = new LocationList();
}
