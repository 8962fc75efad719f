import { eKezBundleId } from "#Common/Purchases/eKezBundleId";

// The names in the art of buy-all promotions, their limits and their times, which are in seconds.

// Parts that several components look for

export const SHOW_LOOP_POINT = "show";
export const HIDE_LOOP_POINT = "hide";
/** The layout box inside an area. */
export const DBOX_ROW_LAYER = "row";
/** The number of the cell in the layout box from which the others are copied. */
export const DBOX_TEMPLATE_INDEX = 1;
export const LOCK_LAYER = "ae_lock";
export const CHECKMARK_LAYER = "ae_checkmark";
/** The value of a reward is in the first of these layers that the art has. */
export const REWARD_VALUE_LAYERS = ["valuelong", "valueshort"];

// SKUs and options

export const SKU_PIPELINE = "tlpoPipeline";
export const REWARD_TEMPLATE = "promo_tlpo";
/** Rewards with these SKUs are always free. */
export const DEFAULT_FREE_SKU_IDS: readonly number[] = [eKezBundleId.QuaddryEnergy, eKezBundleId.SkibbonTickets];
export const BUY_ALL_OPTION_TYPE = "BUY_ALL";

// The scene

/** The rows are numbered from 0 on. */
export const OFFER_LAYER_PATTERN = "offer_*";
export const PURCHASES_CURRENT_LAYER = "tlpo_purchases_current";
export const MAX_VISIBLE_OFFERS = 3;
/** What counts as the size of the scene on an upright screen. */
export const PORTRAIT_GEOMETRY_SIZE: [width: number, height: number] = [969, 692];
export const DISCLAIMER_LAYER = "disclaimer";
export const DISCLAIMER_BUTTON_LAYER = "btn_info";
/** The remote configuration with the address of the disclaimer. */
export const SUPPORT_VARIATION = "support";
export const DISCLAIMER_URL_KEY = "disclaimer_regulation_url";
export const END_STATE_GOT_IT_ALL = "ae_see_you_got_it_all";
export const END_STATE_SEE_YOU_NEXT_TIME = "ae_see_you_next_time";

export const END_STATE_HOLD = 1;
export const TIME_UP_HOLD = 1.5;
/** What was bought stays on the screen for at least this long. */
export const NEXT_CYCLE_MIN_PAUSE = 1;
export const CELL_STAGGER_INTERVAL = 0.08;
export const CELL_REVEAL_DURATION = 0.5;

// The rows

export const MAX_VISIBLE_PAID_ITEMS = 3;
/** With this many free rewards or more, a badge takes the last place. */
export const MAX_VISIBLE_FREE_ITEMS = 5;
export const BUY_CTA_LAYER = "ae_buy_cta";
export const COINS_BADGE_LAYER = "ae_badge";
export const COINS_BADGE_VALUE_LAYER = "badgevalue";
export const COINS_BADGE_VALUE_ROW = "percent";

// The button that buys all offers

export const BUY_ALL_CTA_LAYER = "buy_all_cta";
export const BUY_ALL_CTA_PLAYER = "ae_buy_all_cta";
export const BUY_ALL_BUTTON_LAYER = "btn_buy_all";
export const BUY_ALL_PRICE_LAYER = "priceUsd";

// The rewards that only come with all offers together

export const EXCLUSIVE_REWARDS_PLACEHOLDER = "SkuPlaceholder_4";
export const EXCLUSIVE_REWARDS_PANEL_PLAYER = "ae_offer_3_options";
export const EXCLUSIVE_REWARDS_INTRO_LOOP_POINT = "normal";
export const EXCLUSIVE_REWARDS_WITHOUT_FRAME_LOOP_POINT = "sku_without_frame";
/** If there are more exclusive rewards, only two are shown, beside a badge for the others. */
export const MAX_VISIBLE_EXCLUSIVE_REWARDS = 3;

// The badge for rewards without a place, and its tooltip; the files lie beside that of the scene

export const OVERFLOW_BADGE_FILE = "items_badge.xae";
export const OVERFLOW_TOOLTIP_FILE = "dynamic_tooltip_badge_bot.xae";
/** The tooltip that opens upwards, where the other one has no room below. */
export const OVERFLOW_TOOLTIP_TOP_FILE = "dynamic_tooltip_badge_top.xae";
export const OVERFLOW_ICON_PLACEHOLDER_LAYER = "icon";
export const OVERFLOW_BADGE_PLAYER = "ae_badge";
export const OVERFLOW_BADGE_BUTTON = "btn_badge";
export const OVERFLOW_BADGE_COUNTER = "num_counter";
export const OVERFLOW_TOOLTIP_PLACEHOLDER_LAYER = "ph_tooltip";
export const OVERFLOW_TOOLTIP_ITEMS_LAYER = "items_array";
export const OVERFLOW_TOOLTIP_ITEM_LAYER = "ae_item";
export const OVERFLOW_TOOLTIP_RESIZING_PLAYER = "ae_tooltip_resizing";
export const OVERFLOW_TOOLTIP_POSITION_PLAYER = "ae_tooltip_position";
export const OVERFLOW_TOOLTIP_CLOSE_BUTTON = "btn_close_tooltip";
/** The loop points of the tooltip, for badges in the left, middle and right third of the screen. */
export const OVERFLOW_TOOLTIP_POSITIONS = ["pos_1", "pos_2", "pos_3"];
export const OVERFLOW_TOOLTIP_ITEMS_PER_ROW = 3;
export const OVERFLOW_TOOLTIP_MAX_LINES = 4;

// How free rewards are unlocked and fly to the player, and the notice that rewards went into the inbox

export const UNLOCK_SHOOTING_PYRO_PATH = "Data/Graphics/PopUps/Gifts/Inbox/magic.pyro";
export const UNLOCK_SHOOTING_DURATION = 0.8;
export const UNLOCK_SHOOTING_FINISH_DELAY = 1;
/** The rewards wait no longer than this for a lock to open. */
export const UNLOCK_FALLBACK = 1;

export const INBOX_TOASTER_FILE = "inbox_slider.xae";
export const INBOX_TOASTER_ICON_FILE = "icon/icon.png";
export const INBOX_TOASTER_ICON_PLACEHOLDER_LAYER = "ph_icon";
export const INBOX_TOASTER_HOLD = 2;

// The countdown

export const TIMER_PLAYER = "ae_timer";
/** Its loop points are the three states below. */
export const TIMER_STATE_PLAYER = "ae_timer_state";
export const TIMER_LAST_DAY_PLAYER = "ae_red_timer";
export const TIMER_REGULAR_LABEL = "tlpo_timer_regular";
export const TIMER_RED_LABEL = "tlpo_timer_red";
export const TIMER_REGULAR_STATE = "regular";
export const TIMER_RED_STATE = "red";
export const TIMER_ENDED_STATE = "ended";
export const TIMER_LAST_DAY_FLIP_INTERVAL = 3;
