/** What the client has the machine keep for it. The machine itself does nothing else with these values. */
export class KeptValues {
  isGiftGame = false;
  isBigWin = false;
  isLite = false;
  isFastAutoSpin = false;
  isBonusFreeSpin = false;
  isBonusAtEndLoad = false;
  isPausedPopup = false;
  isChoosingBet = false;
  /** The back key doesn't lead out of the game. */
  isBackKeyLocked = false;
  isFiveOfAKindHidden = false;
  isMuffled = false;
  afterStopFlow: unknown = null;
  startWinSum = 0;
  afterFreeSpins: string | null = null;
  /** What the server told of the last bonus, as JSON text. */
  bonusResponse = "";
}
