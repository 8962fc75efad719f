import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf, handleOrNull } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/**
 * Makes the targets as large as other nodes are together, so that boxes inside boxes keep their sizes in step. Add it
 * to the art that it serves.
 */
export class CDBoxSizeConstraint extends CNode {
  constructor(targets: readonly CNode[]) {
    super(new CProxy(engine.JsDBoxSizeConstraint(targets.map((target) => handleOf(target)))));
  }

  /** With `scale_mul`, the size counts multiplied by the scale of that node. */
  AddConstraint(constraint: CNode, scale_mul: CNode | null = null) {
    engine.JsDBoxAddConstraint(this.engineHandle, handleOf(constraint), handleOrNull(scale_mul));
  }

  /** Called after the targets got another size. */
  AddConstraintChangeEventHandler(target: CNode, cb: () => void) {
    engine.JsDBoxSetConstraintAddEventHandler(this.engineHandle, handleOf(target), cb);
  }

  RemoveConstraintChangeEventHandler(target: CNode) {
    engine.JsDBoxSetConstraintRemoveEventHandler(this.engineHandle, handleOf(target));
  }

  /** The targets keep their size while the constraint idles. */
  Idle(is_idle: boolean) {
    engine.JsDBoxSetConstraintIdle(this.engineHandle, is_idle);
  }

  SetSizeThreshold(width: number, height: number) {
    engine.JsDBoxSetConstraintSetSizeThreshold(this.engineHandle, width, height);
  }
}
