import { CChallengeTopPanel } from "#Challenges/CChallengeTopPanel";

/** There is no winners' challenge any more; game modules still ask for it. */
export class CWinnersChallenge extends CChallengeTopPanel {
  static Get(): CWinnersChallenge | null {
    return null;
  }

  ResetAnyBonusRunning() {}

  SetGameHasTopJackpotPanel(_value: boolean) {}
}
