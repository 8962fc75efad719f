import { LocationList } from "#Common/LocationUpdater/LocationList";

/** Where the player is now, and which places he came to and left since the last delivery. */
export class LocationData extends LocationList {
  readonly in = new LocationList();
  readonly out = new LocationList();
}
