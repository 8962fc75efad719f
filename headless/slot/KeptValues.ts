/** Values that the client keeps in the machine. The engine itself makes little use of them. */
export class KeptValues {
  isGiftGame = false;
  isBigWin = false;
  isLite = false;
  isFastAutoSpin = false;
  isBonusFreeSpin = false;
  isBonusAtEndLoad = false;
  isPausedPopup = false;
  isChoosingBet = false;
  /** Whether the back key is kept from leaving the game. */
  isBackKeyLocked = false;
  isFiveOfAKindHidden = false;
  isMuffled = false;
  afterStopFlow: unknown = null;
  startWinSum = 0;
  afterFreeSpins: string | null = null;
  /** What the server told of the last bonus, as JSON text. */
  bonusResponse = "";
}
