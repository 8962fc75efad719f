/*
 * Passes achievement progress on to the engine and keeps no count of its own. The engine functions
 * are optional, so callers need no platform check, but they also get no sign that a report was
 * dropped.
 */
import { engine } from "#engine";

/** The keys of the achievements in the platform's service. */
export const GooglePlayAchievement = Object.freeze({
  SPIN_TIL_YA_WIN: "spin_til_ya_win",
  MISSION_ZANTIVO: "mission_zantivo",
  TAKE_IT_TO_A_NEW_LEVEL: "take_it_to_a_new_level",
  BIG_WIN_TIME: "big_win_time",
  JUST_IN_CASE: "just_in_case",
  ORTOVEL: "ortovel",
  ALBUM_SET_GO: "album_set_go",
  MYULVISTRA_AWAY: "myulvistra_away",
  CROWN_AROUND: "crown_around",
  FOR_GIFT_LOVERS: "for_gift_lovers",
  BE_AN_ALBUM_CHAMP: "be_an_album_champ",
  FEEL_THE_RUSH: "feel_the_rush",
});

/** Reports achievements to the platform; does nothing on platforms without achievements. */
export class CGooglePlayGamesManager {
  /**
   * `?.` skips the call if the engine lacks this function. Each function is looked up separately,
   * so one may be missing while others work.
   */
  static SubmitStatAlbumCompleted(count = 1) {
    engine.JsGooglePlayGamesManager_SubmitStatAlbumCompleted?.(count);
  }

  static SubmitStatDailyGiftClaimed(count = 1) {
    engine.JsGooglePlayGamesManager_SubmitStatDailyGiftClaimed?.(count);
  }

  static SubmitStatUlvistraCompleted(count = 1) {
    engine.JsGooglePlayGamesManager_SubmitStatUlvistraCompleted?.(count);
  }

  static SubmitStatDailyMissionCompleted(count = 1) {
    engine.JsGooglePlayGamesManager_SubmitStatDailyMissionCompleted?.(count);
  }

  static SubmitStatTolvennaCompleted(count = 1) {
    engine.JsGooglePlayGamesManager_SubmitStatTolvennaCompleted?.(count);
  }

  static SubmitStatScrimletCompleted(count = 1) {
    engine.JsGooglePlayGamesManager_SubmitStatScrimletCompleted?.(count);
  }

  /**
   * The type admits any string, so a mistyped key compiles; pass a value of
   * `GooglePlayAchievement`.
   */
  static UnlockAchievement(achievementKey: string) {
    engine.JsGooglePlayGamesManager_UnlockAchievement?.(achievementKey);
  }

  /**
   * `steps` is an amount to add, not a new total: leaving it out passes 1.
   */
  static IncrementAchievement(achievementKey: string, steps = 1) {
    engine.JsGooglePlayGamesManager_IncrementAchievement?.(achievementKey, steps);
  }
}
