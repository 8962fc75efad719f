import { CCasinoSceneManager } from "#CasinoSceneManager";
import { LocationAction } from "#Common/LocationUpdater/LocationIds";
import type { LocationManager } from "#Common/LocationUpdater/LocationManager";
import type { LocationUpdater } from "#Common/LocationUpdater/LocationUpdater";
import { LocationUpdaterManager } from "#Common/LocationUpdater/LocationUpdaterManager";
import type { CNode } from "#CorvelFramework/CNode";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    location?: Location;
  }
}

/**
 * Knows where the player is: in the lobby, in a game, a tournament, a bonus game or the inbox. To follow that, get an
 * updater for your node from `getOrMakeLocationUpdater`, and call its `track`.
 */
export class Location {
  m_locationUpdaterManager: LocationUpdaterManager;

  constructor() {
    const root = CCasinoSceneManager.Get();
    this.m_locationUpdaterManager = new LocationUpdaterManager(root);
    root.AddChild(this.m_locationUpdaterManager);
  }

  static Get(): Location {
    return keptInstance("location", Location);
  }

  /** Reports that the player has come to a location that follows no events of its own, such as the inbox. */
  static In(owner: CNode, id: number) {
    Location.Change(owner, id, LocationAction.In);
  }

  static Out(owner: CNode, id: number) {
    Location.Change(owner, id, LocationAction.Out);
  }

  static Change(_owner: CNode, id: number, action: number) {
    Location.Get().getLocationManager().getLocation(id)?.change(action);
  }

  getLocationManager(): LocationManager {
    return this.m_locationUpdaterManager.locationManager;
  }

  getIfExistLocationUpdater(owner: CNode): LocationUpdater | null {
    return this.m_locationUpdaterManager.getLocationUpdater(owner);
  }

  getOrMakeLocationUpdater(owner: CNode): LocationUpdater {
    return this.getIfExistLocationUpdater(owner) ?? this.m_locationUpdaterManager.makeLocationUpdater(owner);
  }
}

publish("location", Location);
