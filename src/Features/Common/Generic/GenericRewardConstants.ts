// The parameters of the components for rewards. Make one, change what differs, and hand it to the component.

export class TimerComponentCustomizeParams {
  timerRegularName = "timer_regular";
  timerRedName = "timer_red";
  redTimerPlayerName = "ae_red_timer";
  /** Where flights to the timer end. */
  shootingTargetName = "shooting_target";
  showBPName = "show";
  hideBPName = "hide";
  responseBPName = "response";
  /** Turns from the regular look to that of the last day, and at the end to that of a time that is up. */
  timerStateName = "ae_timer_state";
  regularBPName = "regular";
  redBPName = "red";
  endedBPName = "ended";
  /** Seconds between two steps of the red timer. */
  lastDayRotationTime = 5;
  isCapitalDays = true;
  isRoundDaysUpwards = false;
  formatTime = { onlyDaysAfter: 7, delimiter: " ", showZeroZero: true, isZeroMinutesWithSeconds: false };
}

export class AdButtonCustomizeParams {
  /** The composition of the button. */
  buttonPath = "";
  /** Together, the folder of the pictures that replace those of the art. */
  assetsRootPath = "";
  stateImagesFolder = "";
  buttonName = "btn_cta_watch";
  buttonStateName = "normal";
  /** Leaves the button to its owner. */
  skipPressHandler = false;
  /** The pictures by the layers of the button's looks; without them the usual ones. */
  stateFiles?: ReadonlyMap<string, string>;
}
