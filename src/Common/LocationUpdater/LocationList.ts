import { LocationId } from "#Common/LocationUpdater/LocationIds";

/** Locations in the order in which they were added, each of them once. */
export class LocationList {
  locationIds: number[] = [];

  /** Returns false if the location is in the list already. */
  add(id: number): boolean {
    if (this.locationIds.includes(id)) return false;
    this.locationIds.push(id);
    return true;
  }

  /** Returns false if the location wasn't in the list. */
  remove(id: number): boolean {
    const index = this.locationIds.indexOf(id);
    if (index < 0) return false;
    this.locationIds.splice(index, 1);
    return true;
  }

  clear() {
    this.locationIds = [];
  }

  /** `id` itself if it is in the list, else `Undefined`. */
  find(id: number): number {
    return this.locationIds.includes(id) ? id : LocationId.Undefined;
  }

  is(id: number): boolean {
    return this.find(id) !== LocationId.Undefined;
  }

  /** The first of `ids` that is in the list, else `Undefined`. */
  any(ids: readonly number[]): number {
    return ids.find((id) => this.is(id)) ?? LocationId.Undefined;
  }
}
