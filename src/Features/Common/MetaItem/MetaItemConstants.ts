/** The sizes of the marketing handlers' icons, in pixels. The SKU catalogue has another `IconSize`, with names. */
export const IconSize = Object.freeze({ Tiny: 64, Small: 128, Middle: 256, Large: 512, VeryLarge: 1024 } as const);

/** Where a reward goes. */
export const MetaItemDeliveryType = Object.freeze({ Skip: 0, Instant: 1, Inbox: 2 } as const);

/** Kinds of rewards that have a composition of their own, by the keys that the marketing handlers know. */
export const AssetsType = Object.freeze({
  coins: "coins",
  increaseCollect: "increaseCollect",
  turboCollect: "turboCollect",
  xpMultiplier: "xpMultiplier",
  albums_packs: "albums_regularPack",
  albums_lucky: "albums_luckyPack",
  albums_bonus: "albums_bonusPack",
  albums_stickerPack: "albums_stickerPack",
  albums_fun: "albums_funPack",
  album_joker: "albums_jokerScore",
  album_super_joker: "albums_superJokerScore",
  album_magic_card: "albums_magicCardScore",
  seasonCrown: "seasonCrownScore",
  gaveHelpScore: "gaveHelpScore",
  earnGemScore: "earnGemScore",
  adventureJewelScore: "adventureJewelScore",
  reachDrimbelLevel: "reachDrimbelLevel",
  ulvistraToken: "ulvistraTokenScore",
  diceScore: "diceScore",
} as const);
