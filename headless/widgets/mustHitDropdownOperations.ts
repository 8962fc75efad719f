/*
 * Passes calls on to a dropdown object that holds the state and does the work. The dropdown is
 * made bare, so its hint and button come in a second call to setUp, and either may be null.
 */
import type { MustHitDropdownOperations } from "#engine/mustHitDropdown";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import type { EnginePressable } from "./EnginePressable";
import { MustHitDropdown } from "./MustHitDropdown";

export function mustHitDropdownOperations(world: World): MustHitDropdownOperations {
  return {
    JsMustHitDropdown: () => new MustHitDropdown(world),
    JsMustHitDropdownInitMustHitDropdown: (
      dropdown: MustHitDropdown,
      hint: EngineSprite | null,
      button: EnginePressable | null,
    ) => dropdown.setUp(hint, button),
    JsMustHitDropdownCorrectMustHitPos: (dropdown: MustHitDropdown, x, y) => {
      dropdown.position = [x, y];
    },
    JsMustHitDropdownSetHideLayer: (dropdown: MustHitDropdown, layer: EngineSprite | null) => {
      // Stores the layer and does not hide or show it here; null takes the place of an earlier
      // layer.
      dropdown.other = layer;
    },
    JsMustHitDropdownOnBtnShowHint: (dropdown: MustHitDropdown) => dropdown.show(),
    JsMustHitDropdownOnHide: (dropdown: MustHitDropdown) => dropdown.hide(),
    // Hands over what the dropdown holds in this field, and does not show the hint itself.
    JsMustHitDropdownGetActionShowHint: (dropdown: MustHitDropdown) => dropdown.showing,
  };
}
