/*
 * Holds the settings that tie widget components to their art: the names of players, layers, loop
 * points and events, with default props. Shared pieces, such as the timer and the custom badge,
 * are built first, and the table of presets is put together from them when the module loads.
 * Variants come from `customizePreset`, so they keep what they don't override. `satisfies` checks
 * the table against `ComponentConfig` while each entry keeps its own precise type.
 */
import type { DeepPartial } from "#CorvelFramework/Utils/records";
import { deepMergeImmutable } from "#Features/Common/Reactive/deepMerge";
import { SECONDS_IN_ONE_DAY } from "#Features/Common/timeTexts";
import type { ComponentConfig } from "#Features/Common/Widget/Components/ComponentConfig";
import { ProgressDisplayModes } from "#Features/Common/Widget/ProgressDisplayModes";

/**
 * Builds a new object at each call. The keys `show` and `hide` are what components look up, and
 * the values are the loop points in the art. `Button` and `SkuWinning` spread the result to add
 * states or events, while `Rank` and `BadgeCounter` write out breakpoints of their own.
 */
export function createDefaultPresetRoot(playerName: string) {
  return { name: playerName, breakpoints: { show: "show", hide: "hide" } };
}

/** Returns a new configuration: the preset with the changes in `override`. */
export function customizePreset<Base extends ComponentConfig>(
  base: Base,
  override: DeepPartial<Base> | DeepPartial<ComponentConfig> = {},
): Base {
  // Nested records are merged, so an override names only what differs: `RedTimer` replaces the
  // name of the root and keeps the breakpoints, `txtTimer` and the props of `timer`. The base must
  // stay unchanged, because `timer` and `customBadge` are presets themselves. The cast lets
  // through keys that the base lacks, such as `dynamicLayers`, but the returned type doesn't list
  // them.
  return deepMergeImmutable(base, override as DeepPartial<Base>);
}

/** A preset for a player that is only shown and hidden, with an icon in it or without. */
const shownAndHidden = (playerName: string, icon?: string) => ({
  root: createDefaultPresetRoot(playerName),
  ...(icon && { layers: { phIcon: { name: icon } } }),
});

/**
 * A change here reaches `Timer`, `RedTimer` and `DualTimer` unless they override it. `DualTimer`
 * adds a second label that is also named "timer"; the names don't clash, because the dual timer
 * looks that one up inside its red player.
 */
const timer = {
  root: createDefaultPresetRoot("ae_timer"),
  layers: { txtTimer: { name: "timer" } },
  props: {
    showSpace: true,
    isCapitalDays: true,
    isRoundDaysUpwards: false,
    formatTime: { onlyDaysAfter: 7, delimiter: " ", showZeroZero: true, isZeroMinutesWithSeconds: true },
  },
};

/**
 * The amount and progress badges build on this. They add `dynamicLayers`, whose parts lie in the
 * composition that is loaded into `phBadge`, not in `ae_custom_badge`.
 */
const customBadge = {
  root: createDefaultPresetRoot("ae_custom_badge"),
  layers: { phBadge: { name: "custom_badge_ph" } },
};

/**
 * `SkuBalance` and `SkuWinning` refer to this same object, so writing to it through one preset
 * would change the other.
 */
const balanceStates = { name: "ae_sku_balance_states", breakpoints: { regular: "regular", full: "full" } };
/**
 * With this threshold, a balance of 999 selects the state "full" and 1000 selects "regular".
 */
const balanceProps = { fullThreshold: 1000, enableIncrement: true, incrementDuration: 0.5, showPoints: true };

/** Configurations for the components of widgets, with the names in the art. Change one with `customizePreset`. */
export const DefaultWidgetComponentsPresets = {
  Done: shownAndHidden("ae_done", "ph_icon"),
  Logo: shownAndHidden("ae_logo", "ph_icon"),
  NotificationBadge: shownAndHidden("ae_notification_badge"),
  Download: shownAndHidden("ae_download", "ph_icon_off"),
  Maintenance: shownAndHidden("ae_under_maintenance", "ph_icon_off"),
  LastDay: shownAndHidden("ae_lastday"),
  NewBadge: shownAndHidden("ae_new_badge"),
  Cooldown: shownAndHidden("ae_cooldown"),
  Locked: shownAndHidden("ae_locked", "ph_icon_off"),
  Ended: shownAndHidden("ae_ended"),
  SkuBalance: {
    root: createDefaultPresetRoot("ae_sku_balance"),
    layers: {
      aeSkuBalanceStates: balanceStates,
      phSku: { name: "ph_sku" },
      numSkuAmount: { name: "num_sku_amount" },
    },
    props: balanceProps,
  },
  BadgeCounter: {
    root: {
      name: "ae_badge",
      breakpoints: { start: "start", win: "win", end: "end" },
      events: { widgetNumberChange: "widgetNumberChange" },
    },
    layers: {
      aeBadgeSize: { name: "ae_badge_size", breakpoints: { 1: "1", 2: "2", 3: "3" } },
      txtBadgeCounter: { name: "badge_counter" },
    },
    props: { minVisible: 1, maxVisibleAmount: 99 },
  },
  Button: {
    root: {
      ...createDefaultPresetRoot("ae_button_1"),
      sBoxStates: {
        create: "create",
        show_me: "show_me",
        enter: "enter",
        maxed_out: "maxed_out",
        start: "start",
        custom: "custom",
        default: "start",
      },
    },
    layers: { btnEnter: { name: "btn_enter" } },
  },
  Timer: timer,
  RedTimer: customizePreset(timer, { root: { name: "ae_red_timer" } }),
  DualTimer: customizePreset(timer, {
    layers: { redTxtTimer: { name: "timer" }, redTimerPlayer: createDefaultPresetRoot("ae_red_timer") },
    props: { redStateThresholdSec: SECONDS_IN_ONE_DAY },
  }),
  Text: {
    root: createDefaultPresetRoot("ae_active"),
    layers: { text: { name: "text_active" } },
  },
  CustomBack: {
    root: { name: "ae_idle" },
    layers: { phBack: { name: "custom_back_ph" } },
  },
  ProgressBar: {
    root: createDefaultPresetRoot("ae_progress"),
    layers: {
      aeProgressState: { name: "ae_progress_states", breakpoints: { skuOn: "sku_on", skuOff: "sku_off" } },
      phSku: { name: "ph_sku" },
      numProgress: { name: "num_progress" },
      meter: { name: "meter" },
    },
    props: {
      progressDuration: 0.5,
      incrementDuration: 0.5,
      enableIncrement: true,
      progressMode: ProgressDisplayModes.Percentage,
    },
  },
  SkuWinning: {
    root: { ...createDefaultPresetRoot("ae_sku_winning"), events: { win: "win" } },
    layers: {
      phSku: { name: "ph_sku" },
      txtSkuAmount: { name: "win_sku_amount" },
      aeSkuBalanceStates: balanceStates,
      numSkuAmount: { name: "num_sku_amount" },
    },
    props: { ...balanceProps, winAmountFormat: "{value}" },
  },
  Rank: {
    root: {
      name: "ae_rank",
      breakpoints: { show: "show", update: "update", hide: "hide" },
      events: { changeRank: "change_rank" },
      sBoxStates: { rankUp: "rank_up", rankDown: "rank_down", default: "rank_up" },
    },
    layers: {
      rankUp: { name: "rank_up", children: { txtRank: { name: "rank" } } },
      rankDown: { name: "rank_down", children: { txtRank: { name: "rank" } } },
    },
  },
  CustomBadge: customBadge,
  CustomProgressBadge: customizePreset(customBadge, {
    dynamicLayers: { aeBadgeProgress: { children: { txtProgress: { name: "progress" } } } },
  }),
  CustomAmountBadge: customizePreset(customBadge, {
    dynamicLayers: {
      aeBadgeAmount: {
        breakpoints: { regular: "regular", last: "last" },
        children: { txtAmount: { name: "amount" } },
        props: { textAmountFormat: "{value} left", redStateThreshold: 1 },
      },
    },
  }),
} satisfies Record<string, ComponentConfig>;
