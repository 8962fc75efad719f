import type { Handle } from "./values";

/** A hint on a jackpot that must be won soon: a button drops it down. */
export interface MustHitDropdownOperations {
  JsMustHitDropdown(): Handle;
  JsMustHitDropdownInitMustHitDropdown(
    dropdown: Handle,
    hintLayer: Handle | null,
    btnShowHint: Handle | null,
    btnLayer: Handle | null,
  ): void;
  JsMustHitDropdownCorrectMustHitPos(dropdown: Handle, x: number, y: number): void;
  /** Sets a layer that is hidden while the hint is shown. */
  JsMustHitDropdownSetHideLayer(dropdown: Handle, layer: Handle | null): void;
  JsMustHitDropdownOnBtnShowHint(dropdown: Handle): void;
  JsMustHitDropdownOnHide(dropdown: Handle): void;
  JsMustHitDropdownGetActionShowHint(dropdown: Handle): Handle | null;
}
