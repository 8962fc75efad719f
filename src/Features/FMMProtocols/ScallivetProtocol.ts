/** The mini game, as a receiver of feature messages. */
export const SCALLIVET_PROTOCOL_FEATURE_ID = "Scallivet";

export const ScallivetProtocolRequestCode = Object.freeze({ DOWNLOAD_ASSETS: 1, PLAY_GAME: 2 });

/**
 * The numbers run from 100 to 110, clear of the requests 1 and 2, so a bare number fits one table
 * only. Neither table has an entry for 0.
 */
export const ScallivetProtocolResponseCode = Object.freeze({
  INITIALIZED: 100,
  FEATURE_PROTOCOL_ID_NOT_PRESENT_IN_ZUD_VARIATIONS_CONFIG: 101,
  ZUD_VARIATIONS_CONFIG_NOT_INITIALIZED: 102,
  ASSET_KEY_NOT_FOUND: 103,
  ASSETS_READY: 104,
  ASSETS_DOWNLOAD_FAILED: 105,
  ASSETS_UNAVAILABLE: 106,
  INVALID_PAYLOAD: 107,
  GAME_REJECTED: 108,
  GAME_INTERNAL_ERROR: 109,
  GAME_FINISHED: 110,
});

export const ScallivetGameTypes = Object.freeze({ CARDS: "cards" });
