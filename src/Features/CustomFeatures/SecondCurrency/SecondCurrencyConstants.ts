/** The deep link to the gem shop. */
export const DP_GEM_SHOP = "sc_gem_shop_main_screen";

/** The art of the gem balance and of gems that fly into it. */
export const GEM_BALANCE_FOLDER = "Data/Graphics/TopPanel/gem_balance/";
