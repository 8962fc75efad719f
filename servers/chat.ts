/** The answer of the in-app chat at `view_configs_url`, an address in the common parameter "murmel". */
export interface ChatConfiguration {
  /** The time between requests for unread messages, at least 1000. If missing, it stays as it was, at first 10000. */
  pollFrequencyMillis?: number;
  /** The client keeps it, but doesn't use it. */
  queryParams?: object;
}

/**
 * The answer of the in-app chat at `unread_messages_url`, which gets `{ roomName, status: "IN_GAME" }` with a name like
 * "room_{studioId}_{id of the player}". The client ignores the answer unless both fields are there.
 */
export interface UnreadMessages {
  /** The client announces new messages when this is higher than at its last announcement. */
  amount: number;
  /** With true, the client announces new messages whatever `amount` is. */
  hasMore: boolean;
}
