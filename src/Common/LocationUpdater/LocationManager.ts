import type { LocationBase } from "#Common/LocationUpdater/Location/LocationBase";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";

/** Holds the locations, one for each id, and the event on which all of them report. */
export class LocationManager extends CNode {
  readonly locations = new Map<number, LocationBase>();
  readonly onLocationChangeEvent = new JEvent(this);

  /** Puts the location under `owner`. Deletes it and returns false when its id is taken already. */
  addLocation(owner: CNode, location: LocationBase): boolean {
    owner.AddChild(location);
    const { id } = location;
    if (this.locations.has(id)) {
      location.Delete();
      return false;
    }
    location.init(this.onLocationChangeEvent);
    location.SetOnDeleteHandler(this, () => this.locations.delete(id));
    this.locations.set(id, location);
    return true;
  }

  removeLocation(id: number) {
    const location = this.locations.get(id);
    this.locations.delete(id);
    SAFE_DELETE_NODE(location);
  }

  getLocation(id: number): LocationBase | null {
    return this.locations.get(id) ?? null;
  }
}
