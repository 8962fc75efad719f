import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { engine } from "#engine";

/** The settings as `GetParam` names them. Files are paths in the game's folder, times are in seconds. */
interface RespinParams {
  first_spin_delay: number | string;
  need_to_show_start_popup: boolean;
  /** The end popup if every reel holds a symbol that is paid; `popup_end` is the regular one. */
  popup_jackpot: string | null;
  popup_end: string | null;
  /** The animation that plays over each symbol that is paid. */
  element_splash_anim: string | null;
  /** The animation over the win box, from "winbox_anim_web", "winbox_anim_iphone" or "winbox_anim_ipad". */
  winbox_anim: string | null;
  winbox_anim_duration: number;
  /** How long the payout of each symbol takes; 0 for as long as its splash animation. */
  winbox_add_duration: number;
  /** With true, a counter without respins looks completed, rather than show a 0. */
  use_complete_state: boolean;
  auto_spin_close_popup_delay: number;
  /** The factor for the spin time of the reels; 0 for the one that they have already. */
  roll_time_ratio: number;
  /** "LoopPoint" or "TextLabel": how the panel shows a number. */
  respin_counter_type: string;
}

/** The settings of the respin bonus, from the section "respin" of the game's configuration. */
export class CRespinConfig {
  readonly #params: RespinParams;

  constructor(config: object | null) {
    const read = (path: string) => CCommon.GetValueByPath(config, path);
    const delay = read("respin,first_spin_delay");
    this.#params = {
      first_spin_delay: Number.isNaN(Number(delay)) ? 2 : delay,
      need_to_show_start_popup: read("respin,need_to_show_start_popup") || false,
      popup_jackpot: read("respin,popup_jackpot") || null,
      popup_end: read("respin,popup_end") || null,
      element_splash_anim: read("respin,element_splash_anim") || null,
      winbox_anim: read(this.GetWinBoxAnimPath()) || null,
      winbox_anim_duration: read("respin,winbox_anim_duration") || 0,
      winbox_add_duration: read("respin,winbox_add_duration") || 0,
      use_complete_state: read("respin,use_complete_state") || false,
      auto_spin_close_popup_delay: read("respin,auto_spin_close_popup_delay") || 4,
      roll_time_ratio: read("respin,roll_time_ratio") || 0,
      respin_counter_type: read("respin,respin_counter_type") || "LoopPoint",
    };
  }

  GetParam<Name extends keyof RespinParams>(name: Name): RespinParams[Name] {
    return this.#params[name];
  }

  /** The key of the win-box animation for this screen. Only upright phones get "winbox_anim_ipad"; tablets don't. */
  GetWinBoxAnimPath(): string {
    if (engine.OS === engine.OS_EMSCRIPTEN) return "respin,winbox_anim_web";
    const isUprightPhone = engine.IPhone && !CCasinoSceneManager.Get().IsLandscapeOrientation();
    return isUprightPhone ? "respin,winbox_anim_ipad" : "respin,winbox_anim_iphone";
  }
}
