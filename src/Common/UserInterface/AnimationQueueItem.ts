import { FlightItem } from "#Common/UserInterface/QueueItem";

/** The turn of a reward that flies to the balance. */
export class AnimationQueueItem extends FlightItem {}
