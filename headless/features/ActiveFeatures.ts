/** Which types of features the servers have switched on for the player. Adding a type here starts no feature. */
export class ActiveFeatures {
  readonly types = new Set<number>();
  /** The state that the client has last reported of a collectible feature, by the feature's type. */
  readonly states = new Map<number, number>();
  hasFriendsGift = false;
}
