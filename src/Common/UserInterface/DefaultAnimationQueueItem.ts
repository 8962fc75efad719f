import { QueueItem } from "#Common/UserInterface/QueueItem";

/** The turn of a widget that plays an animation of its own. */
export class DefaultAnimationQueueItem extends QueueItem {}
