/*
 * Maps flat calls onto a wheel that spins and comes to rest on a sector. Speed, durations, offsets
 * and the final sector are fields that the caller sets, while spin and stop are separate calls
 * that act on the wheel. Progress of the speeding up and the slowing down is reported through two
 * lists of handlers.
 */
import type { SimpleWheelOperations } from "#engine/simpleWheel";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import { SimpleWheel } from "./SimpleWheel";

export function simpleWheelOperations(world: World): SimpleWheelOperations {
  return {
    // The sectors and the drum are put on the wheel before the caller gets it, so later calls can
    // count on both.
    JsSimpleWheel: (sectors, drum: EngineSprite) => Object.assign(new SimpleWheel(world), { sectors, drum }),
    // The pointer, its ticks and the ways to spin make no difference to where the wheel stops.
    JsSimpleWheel_SetTickSound: () => {},
    JsSimpleWheel_SetCursor: () => {},
    JsSimpleWheel_SetCustomSpinSequence: () => {},
    JsSimpleWheel_SetSubSectors: () => {},

    JsSimpleWheel_SetMaxSlowdownDuration: (wheel: SimpleWheel, seconds) => {
      wheel.maxSlowdownDuration = seconds;
    },
    JsSimpleWheel_SetMinSpinDuration: (wheel: SimpleWheel, seconds) => {
      wheel.minSpinDuration = seconds;
    },
    JsSimpleWheel_SetRps: (wheel: SimpleWheel, rps) => {
      wheel.rps = rps;
    },
    JsSimpleWheel_Spin: (wheel: SimpleWheel) => wheel.spin(),
    JsSimpleWheel_Stop: (wheel: SimpleWheel) => wheel.stop(),
    // Turns the wheel to the angle of the sector directly, with no spin. The final sector is a
    // separate field and is not changed here.
    JsSimpleWheel_SetCurrentSector: (wheel: SimpleWheel, sector) => wheel.turnTo(wheel.angleOf(sector)),
    JsSimpleWheel_SetFinalSector: (wheel: SimpleWheel, sector) => {
      wheel.finalSector = sector;
    },
    JsSimpleWheel_GetFinalSector: (wheel: SimpleWheel) => wheel.finalSector,
    // Clears the request to stop, so that one made earlier is no longer recorded on the wheel.
    JsSimpleWheel_ResetReadyToStopFlag: (wheel: SimpleWheel) => {
      wheel.isStopAsked = false;
    },
    // The chosen sector is given out only while the test interface is on; otherwise the answer is
    // -1, even if a sector was chosen.
    JsSimpleWheel_GetCheatSector: (wheel: SimpleWheel) => (wheel.hasTestInterface ? wheel.chosenSector : -1),
    JsSimpleWheel_EnableTestUI: (wheel: SimpleWheel, enable) => {
      wheel.hasTestInterface = enable;
    },
    JsSimpleWheel_SetMinRelOffsetForRegular: (wheel: SimpleWheel, offset) => {
      // Stored as given, without a comparison with the maximum offset.
      wheel.minOffset = offset;
    },
    JsSimpleWheel_SetMaxRelOffsetForRegular: (wheel: SimpleWheel, offset) => {
      wheel.maxOffset = offset;
    },
    // The value is half the angle of a sector, not the whole.
    JsSimpleWheel_GetSingleSectorAngle_2: (wheel: SimpleWheel) => wheel.halfSectorAngle,
    JsSimpleWheel_AddSpeedupProgressHandler: (wheel: SimpleWheel, listener: EngineObject, callback) =>
      wheel.onSpeedup.add(listener, callback),
    JsSimpleWheel_AddSlowdownProgressHandler: (wheel: SimpleWheel, listener: EngineObject, callback) =>
      wheel.onSlowdown.add(listener, callback),
  };
}
