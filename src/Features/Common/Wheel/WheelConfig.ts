/** How a prize wheel turns, and the names of its parts. Times in seconds. */
export class WheelConfig {
  minSpinDuration = 0;
  maxSlowdownDuration = 0;
  /** Rotations per second. */
  rps = 0;
  tickCursorAngle = 1.25;
  /** How far off a sector's middle the wheel stops; 1 is the edge. If both are above 0, it then turns to the middle. */
  minOffset = 0;
  maxOffset = 0;
  timeRotateBack = 0.5;
  /** Whether the layer `blurWheelSeparateName` blurs the wheel while it is fast. */
  isBlurSeparate = false;
  blurWheelSeparateName = "";
  wheelPlayerName = "";
  cursorPlayerName = "";
  tickSoundPath = "";
}
