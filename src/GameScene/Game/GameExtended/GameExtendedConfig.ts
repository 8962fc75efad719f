import type { BetTooltipSettings } from "#GameScene/Game/GameExtended/Modules/CBetTooltipPlaceholder";
import type { SkinSettings } from "#GameScene/Game/GameExtended/Modules/CExtendedModuleIsProportionalScaleVertical";
import type { InfoWinBoxSettings } from "#GameScene/Game/GameExtended/Modules/CInfoWinBoxLabelText";
import type { ProgressiveSettings } from "#GameScene/Game/GameExtended/Modules/CProgressiveExtended";
import type { SpinSpeedSettings } from "#GameScene/Game/GameExtended/Modules/CSetupSpinSpeedExtended";
import type { FreeSpinPopupSettings } from "#GameScene/Game/GameExtended/Modules/freeSpinPopup";

/** One entry for all bonuses, or a list of entries for one bonus each, with its id. */
type PerBonus<Settings> = Settings | (Settings & { id: number })[];

/** What the ready-made modules read of a game's configuration. A module exists only when it has its entry. */
export interface GameExtendedConfig {
  modules?: {
    popup_free_spin_start?: PerBonus<FreeSpinPopupSettings>;
    popup_free_spin_end?: PerBonus<FreeSpinPopupSettings>;
    popup_free_spin_extra?: PerBonus<FreeSpinPopupSettings>;
    progressive_panel?: ProgressiveSettings;
    setup_spin_speed?: SpinSpeedSettings;
    bet_tooltip_placeholder?: BetTooltipSettings;
    info_win_box_label?: InfoWinBoxSettings;
    /** Takes the pages of the paytable from the server. */
    dynamic_paytable?: true;
    /** Scales the skin by `common.skin`. */
    is_proportional_scale_vertical?: true;
    /** The name of a file in the game's sound folder. */
    play_welcome_sound?: string;
    /** Modules of the game's own. */
    [name: string]: unknown;
  };
  common?: { skin?: SkinSettings };
}
