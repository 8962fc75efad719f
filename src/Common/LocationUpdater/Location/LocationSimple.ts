import { LocationBase } from "#Common/LocationUpdater/Location/LocationBase";
import { LocationAction } from "#Common/LocationUpdater/LocationIds";

/** A location that follows no events: `In` and `Out` of `Location` switch it. */
export class LocationSimple extends LocationBase {
  status: number = LocationAction.Out;

  override change(action: number) {
    this.status = action;
    this.notify(action);
  }

  override isActive(): boolean {
    return this.status === LocationAction.In;
  }
}
