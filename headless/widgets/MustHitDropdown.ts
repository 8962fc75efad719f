/*
 * Shows a hint for a fixed time after a button press and hides another sprite meanwhile. The two
 * sprites switch together, and a sequence of actions switches them back. A new press drops the
 * running sequence first, so the time starts afresh.
 */
import { RunEventAction, SequenceAction, WaitingAction } from "../actions/basicActions";
import { EngineSprite } from "../scene/EngineSprite";
import type { EnginePressable } from "./EnginePressable";

const SHOW_TIME = 3;

/** Shows a hint for a while when its button is pressed. */
export class MustHitDropdown extends EngineSprite {
  hint: EngineSprite | null = null;
  /** A sprite that is hidden while the hint shows. */
  other: EngineSprite | null = null;
  showing: SequenceAction | null = null;

  setUp(hint: EngineSprite | null, button: EnginePressable | null) {
    this.hint = hint;
    this.set(false);
    button?.onPress.add(this, () => this.show());
  }

  show() {
    // Without this, the end of an earlier sequence would hide the hint too soon.
    this.hide();
    this.set(true);
    const showing = new SequenceAction(this.world, [
      new WaitingAction(this.world, SHOW_TIME),
      new RunEventAction(this.world, () => this.set(false)),
    ]);
    // Forgets the deleted sequence, so that `hide` doesn't delete it again.
    showing.onDelete.add(null, () => {
      this.showing = null;
    });
    this.showing = showing;
    this.addAction(showing);
  }

  hide() {
    this.showing?.delete();
    this.set(false);
  }

  private set(isShown: boolean) {
    if (this.hint) this.hint.isActive = isShown;
    if (this.other) this.other.isActive = !isShown;
  }
}
