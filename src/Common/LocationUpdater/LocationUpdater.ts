import { LocationData } from "#Common/LocationUpdater/LocationData";
import { LocationAction, type LocationNotice } from "#Common/LocationUpdater/LocationIds";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent, raiseForAll } from "#CorvelFramework/JEvent";

/**
 * Tells one node where the player is. The node listens on `onEventChanged` and names with `track` the locations that
 * matter to it; from then on `data` holds those where the player is now.
 *
 * Each change raises `onEventChanged` a little later. After several changes at once, the first event has all of them,
 * and the others bring nothing new.
 */
export class LocationUpdater extends CNode {
  readonly data = new LocationData();
  locationsTracking: number[] = [];
  readonly onEventChanged = new JEvent(this);

  constructor(readonly onCheckLocation: JEvent) {
    super();
  }

  track(locationIds: readonly number[]) {
    // What `data` says of these may be out of date: nothing was reported while the node didn't track them.
    for (const id of locationIds) if (!this.isTracked(id)) this.data.remove(id);
    this.locationsTracking = [...new Set([...this.locationsTracking, ...locationIds])];
    this.onCheckLocation.RunEvent(this);
  }

  /** Stops tracking these locations, but doesn't remove them from `data`. */
  unTrack(locationIds: readonly number[]) {
    this.locationsTracking = this.locationsTracking.filter((id) => !locationIds.includes(id));
  }

  isTracked(id: number): boolean {
    return this.locationsTracking.includes(id);
  }

  // The steps of a change. Locations may report the same again: what changes nothing is not passed on.

  onLocationChanged({ id, action }: LocationNotice) {
    if (action === LocationAction.In) this.onLocationIn(id);
    else this.onLocationOut(id);
  }

  onLocationIn(id: number) {
    if (!this.data.add(id)) return;
    this.data.in.add(id);
    this.notify();
  }

  onLocationOut(id: number) {
    if (!this.data.remove(id)) return;
    this.data.out.add(id);
    this.notify();
  }

  notify() {
    this.AddAction(new CActionRunEvent(this, () => this.onUpdateChanged()));
  }

  /** Raises `onEventChanged`. Listeners have to copy what they keep: `in` and `out` are cleared afterwards. */
  onUpdateChanged() {
    raiseForAll(this.onEventChanged, this.data);
    this.data.in.clear();
    this.data.out.clear();
  }

  /** Adds a location where the player is already when its tracking begins: no event is raised. */
  addLocationIn(id: number) {
    this.data.add(id);
  }
}
