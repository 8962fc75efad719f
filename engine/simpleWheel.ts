import type { Handle } from "./values";

/** The prize wheel. It raises `EVENT_ON_WHEEL_STOP` on its node when it has come to rest. */
export interface SimpleWheelOperations {
  JsSimpleWheel(
    numberOfSectors: number,
    wheel: Handle,
    innerWheel?: Handle,
    startShade?: Handle,
    finishShade?: Handle,
    withRollback?: boolean,
    cursor?: Handle,
    tickSound?: string,
    predefinedSequences?: readonly unknown[],
  ): Handle;
  JsSimpleWheel_SetMaxSlowdownDuration(wheel: Handle, seconds: number): void;
  JsSimpleWheel_SetMinSpinDuration(wheel: Handle, seconds: number): void;
  /** Rotations per second. */
  JsSimpleWheel_SetRps(wheel: Handle, rps: number): void;
  JsSimpleWheel_Spin(wheel: Handle): void;
  JsSimpleWheel_Stop(wheel: Handle): void;
  /** Turns the wheel to the sector at once. */
  JsSimpleWheel_SetCurrentSector(wheel: Handle, sector: number): void;
  /** Sets the sector at which the wheel comes to rest. */
  JsSimpleWheel_SetFinalSector(wheel: Handle, sector: number): void;
  JsSimpleWheel_GetFinalSector(wheel: Handle): number;
  JsSimpleWheel_SetTickSound(wheel: Handle, path: string, soundElementType: number): void;
  JsSimpleWheel_SetCursor(wheel: Handle, cursor: Handle, tickAngle: number): void;
  /** Takes back a stop that has not begun yet. */
  JsSimpleWheel_ResetReadyToStopFlag(wheel: Handle): void;
  /** The sector that was chosen in the test interface; -1 for none. */
  JsSimpleWheel_GetCheatSector(wheel: Handle): number;
  JsSimpleWheel_EnableTestUI(wheel: Handle, enable: boolean): void;
  JsSimpleWheel_SetCustomSpinSequence(wheel: Handle, sequence: unknown): void;
  JsSimpleWheel_SetSubSectors(wheel: Handle, count: number, shift: number): void;
  /** These say how far from the middle of the sector the wheel stops at least, and at most: 1 is the sector's edge. */
  JsSimpleWheel_SetMinRelOffsetForRegular(wheel: Handle, offset: number): void;
  JsSimpleWheel_SetMaxRelOffsetForRegular(wheel: Handle, offset: number): void;
  /** Returns half the angle of a sector. The sector `n` lies at -2 * `n` times this angle. */
  JsSimpleWheel_GetSingleSectorAngle_2(wheel: Handle): number;
  /** The progress goes from 0 to 1. */
  JsSimpleWheel_AddSpeedupProgressHandler(wheel: Handle, listener: Handle, callback: (progress: number) => void): void;
  JsSimpleWheel_AddSlowdownProgressHandler(wheel: Handle, listener: Handle, callback: (progress: number) => void): void;
}
