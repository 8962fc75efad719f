/** Which types of features the servers have switched on for the player; `Features` runs those that are in the layer. */
export class ActiveFeatures {
  readonly types = new Set<number>();
  /** What the client last said of its collectible features. */
  readonly states = new Map<number, number>();
  hasFriendsGift = false;
}
