import { LocationBonusGame } from "#Common/LocationUpdater/Location/LocationBonusGame";
import { LocationGame } from "#Common/LocationUpdater/Location/LocationGame";
import { LocationLobby } from "#Common/LocationUpdater/Location/LocationLobby";
import { LocationTournamentGame } from "#Common/LocationUpdater/Location/LocationTournamentGame";
import type { LocationNotice } from "#Common/LocationUpdater/LocationIds";
import { LocationManager } from "#Common/LocationUpdater/LocationManager";
import { LocationUpdater } from "#Common/LocationUpdater/LocationUpdater";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";

/** Makes a node's `LocationUpdater`, and reports to it when the player enters or leaves a location that it tracks. */
export class LocationUpdaterManager extends CNode {
  readonly locationManager = new LocationManager();
  locationUpdaters: LocationUpdater[] = [];
  readonly onCheckLocation = new JEvent(this);

  /** The built-in locations are placed under `node`. */
  constructor(node: CNode) {
    super();
    const { locationManager } = this;
    this.AddChild(locationManager);
    locationManager.onLocationChangeEvent.AddEventListener(this, (notice) => this.onLocationChanged(notice));
    for (const Location of [LocationLobby, LocationGame, LocationTournamentGame, LocationBonusGame]) {
      locationManager.addLocation(node, new Location());
    }
    this.onCheckLocation.AddEventListener(this, (updater) => this.onCheckedLocationInUpdater(updater));
  }

  getLocationUpdater(owner: CNode): LocationUpdater | null {
    return this.locationUpdaters.find((updater) => updater.GetParent()?.IsEqual(owner)) ?? null;
  }

  makeLocationUpdater(owner: CNode): LocationUpdater {
    const updater = new LocationUpdater(this.onCheckLocation);
    updater.SetOnDeleteHandler(this, () => {
      this.locationUpdaters = this.locationUpdaters.filter((other) => other !== updater);
    });
    owner.AddChild(updater);
    this.locationUpdaters.push(updater);
    return updater;
  }

  removeLocationUpdater(updater: LocationUpdater) {
    if (this.locationUpdaters.includes(updater)) SAFE_DELETE_NODE(updater);
  }

  onLocationChanged(notice: LocationNotice) {
    for (const updater of this.locationUpdaters) if (updater.isTracked(notice.id)) updater.onLocationChanged(notice);
  }

  /** Adds the tracked locations where the player is now to the data of the updater. */
  onCheckedLocationInUpdater(updater: LocationUpdater) {
    for (const id of updater.locationsTracking) {
      if (this.locationManager.getLocation(id)?.isActive()) updater.addLocationIn(id);
    }
  }
}
