/** How a prize wheel turns, and the names of its parts. Times in seconds. */
export class WheelConfig {
  minSpinDuration = 0;
  maxSlowdownDuration = 0;
  /** Rotations per second. */
  rps = 0;
  tickCursorAngle = 1.25;
  /** How far from the middle of its sector the wheel may stop. With both above 0, it is turned to the middle then. */
  minOffset = 0;
  maxOffset = 0;
  timeRotateBack = 0.5;
  /** A layer of its own blurs the wheel while it is fast. */
  isBlurSeparate = false;
  blurWheelSeparateName = "";
  wheelPlayerName = "";
  cursorPlayerName = "";
  tickSoundPath = "";
}
