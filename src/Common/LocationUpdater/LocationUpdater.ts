import { LocationData } from "#Common/LocationUpdater/LocationData";
import { LocationAction, type LocationNotice } from "#Common/LocationUpdater/LocationIds";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent, raiseForAll } from "#CorvelFramework/JEvent";

/**
 * Tells one node where the player is. The node listens on `onEventChanged` and names with `track` the locations that
 * matter to it; from then on `data` holds those where the player is now.
 *
 * Changes are delivered a little later. Those that came before the first delivery come in it together; the deliveries
 * that were queued for the others bring nothing new.
 */
export class LocationUpdater extends CNode {
  readonly data = new LocationData();
  locationsTracking: number[] = [];
  readonly onEventChanged = new JEvent(this);

  constructor(readonly onCheckLocation: JEvent) {
    super();
  }

  track(locationIds: readonly number[]) {
    // Nobody has told whether the player is still where he was when the node stopped asking.
    for (const id of locationIds) if (!this.isTracked(id)) this.data.remove(id);
    this.locationsTracking = [...new Set([...this.locationsTracking, ...locationIds])];
    this.onCheckLocation.RunEvent(this);
  }

  /** The player stays where he is: `data` does not change. */
  unTrack(locationIds: readonly number[]) {
    this.locationsTracking = this.locationsTracking.filter((id) => !locationIds.includes(id));
  }

  isTracked(id: number): boolean {
    return this.locationsTracking.includes(id);
  }

  // The steps of a change. Locations report without remembering what they said; what changes nothing ends here.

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

  /** Listeners copy what they keep of the data. */
  onUpdateChanged() {
    raiseForAll(this.onEventChanged, this.data);
    this.data.in.clear();
    this.data.out.clear();
  }

  /** The player is there already when the tracking begins: nothing to tell. */
  addLocationIn(id: number) {
    this.data.add(id);
  }
}
