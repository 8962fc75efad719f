import { LocationId } from "#Common/LocationUpdater/LocationIds";

/** Locations in the order in which they were added, each of them once. */
export class LocationList {
  locationIds: number[] = [];

  /** Answers whether the location was not there yet. */
  add(id: number): boolean {
    if (this.locationIds.includes(id)) return false;
    this.locationIds.push(id);
    return true;
  }

  /** Answers whether the location was there. */
  remove(id: number): boolean {
    const index = this.locationIds.indexOf(id);
    if (index < 0) return false;
    this.locationIds.splice(index, 1);
    return true;
  }

  clear() {
    this.locationIds = [];
  }

  /** The id, or `Undefined` when it is not there. */
  find(id: number): number {
    return this.locationIds.includes(id) ? id : LocationId.Undefined;
  }

  is(id: number): boolean {
    return this.find(id) !== LocationId.Undefined;
  }

  /** The first of the given ids that is there, or `Undefined`. */
  any(ids: readonly number[]): number {
    return ids.find((id) => this.is(id)) ?? LocationId.Undefined;
  }
}
