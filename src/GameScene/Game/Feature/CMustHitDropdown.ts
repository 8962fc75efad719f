/*
 * Lets TypeScript code steer a dropdown that lives in the engine. The object adds no state of its
 * own: its methods pass `engineHandle`, with the handles or numbers of their arguments, straight
 * to engine functions. The layers and the button are handed over through `InitMustHitDropdown`,
 * apart from the constructor.
 */
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A hint on a jackpot that must be won soon. It drops down when the player presses the button of the hint. */
export class CMustHitDropdown extends CSprite {
  constructor(proxy: CProxy | null = null) {
    // Null passes, since it asks for a new dropdown; another value that isn't a CProxy fails here,
    // before the engine makes anything.
    if (proxy !== null && !isInstance(proxy, CProxy)) throw wrongArgument("CMustHitDropdown");
    super(proxy ?? new OwnProxy(engine.JsMustHitDropdown()));
  }

  InitMustHitDropdown(hintLayer: AELayer | null, btnShowHint: CButton | null = null, btnLayer: AELayer | null = null) {
    engine.JsMustHitDropdownInitMustHitDropdown(
      this.engineHandle,
      handleOrNull(hintLayer),
      handleOrNull(btnShowHint),
      handleOrNull(btnLayer),
    );
  }

  CorrectMustHitPos(startPos: readonly number[]) {
    const [x, y] = startPos;
    // Compares with undefined so that 0 stays a valid coordinate: [0, 120] passes, [5] throws, and
    // numbers after the second are ignored.
    if (x === undefined || y === undefined) {
      throw new Error("CMustHitDropdown CorrectMustHitPos should receive an array with at least 2 numbers");
    }
    engine.JsMustHitDropdownCorrectMustHitPos(this.engineHandle, x, y);
  }

  /** Sets the layer that is hidden while the hint shows. */
  SetHideLayer(layer: AELayer | null) {
    engine.JsMustHitDropdownSetHideLayer(this.engineHandle, handleOrNull(layer));
  }

  OnBtnShowHint() {
    engine.JsMustHitDropdownOnBtnShowHint(this.engineHandle);
  }

  OnHide() {
    engine.JsMustHitDropdownOnHide(this.engineHandle);
  }

  get m_actionShowHint(): CActionSequence | null {
    // Asked of the engine at each read, so callers must allow for null each time.
    return wrap(CActionSequence, engine.JsMustHitDropdownGetActionShowHint(this.engineHandle));
  }
}
