/** The card albums, as receivers of feature messages. */
export const ALBUM8_PROTOCOL_FEATURE_ID = "Album8";
export const ALBUM9_PROTOCOL_FEATURE_ID = "Album9";
export const ALBUM8_PROTOCOL_FEATURE_ID_INIT_SYNC_QP = "Album8_init_sync_quopper";

export const Album8ProtocolCode = Object.freeze({ NONE: 0, SYNC: 1 });
