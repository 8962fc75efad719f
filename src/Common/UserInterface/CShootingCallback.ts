import { FlightItem } from "#Common/UserInterface/QueueItem";

/** The turn of a reward that flies to a feature. */
export class CShootingCallback extends FlightItem {}
