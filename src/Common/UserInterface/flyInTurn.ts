import { CCasinoSceneManager } from "#CasinoSceneManager";
import { KivUserInterface } from "#Common/CKivUserInterface";
import type { AnimationQueueShootingParams } from "#Common/UserInterface/AnimationQueueShootingParams";
import type { CShootingCallback } from "#Common/UserInterface/CShootingCallback";
import type { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";

interface FlightInTurn {
  feature: CNode | null;
  /** The widget to fly to; if missing, the target is the feature's place in the interface. */
  widget?: CNode | null;
  params: AnimationQueueShootingParams | null;
  /** The flight ends when this node is deleted, also before its turn. */
  owner: CNode;
  /** Starts the flight and returns its art. Has to delete the art when the flight has landed: that ends the turn. */
  start(item: CShootingCallback): CNode;
  /** Called once, however the flight has ended. `isOwnerThere` is false if the deletion of `owner` has ended it. */
  end(isOwnerThere: boolean): void;
}

/** Flies something to a feature when its turn in the interface's queue comes, and lets the next one have its turn. */
export function flyInTurn({ feature, widget = null, params, owner, start, end }: FlightInTurn) {
  const root = CCasinoSceneManager.Get();
  let turn: CShootingCallback | null = null;
  let art: CNode | null = null;
  let isOver = false;
  let isOwnerThere = true;
  const finish = () => {
    if (isOver) return;
    isOver = true;
    turn?.Finish();
    end(isOwnerThere);
  };
  const takeTurn = (item: CShootingCallback) => {
    if (isOver) return item.Finish();
    turn = item;
    try {
      art = start(item);
    } finally {
      if (art?.proxy) art.SetOnDeleteHandler(root, finish);
      else finish();
    }
  };

  owner.SetOnDeleteHandler(root, () => {
    if (isOver) return;
    isOwnerThere = false;
    if (art?.proxy) art.Delete();
    finish();
  });
  KivUserInterface.Get().RequestShootingForFeature(feature, takeTurn, owner, params, widget);
  if (!JPromise.isNodeValid(feature)) return finish();
  // Before its turn, the flight ends with its feature or widget: the turn would never come.
  const giveUp = () => {
    if (!turn) finish();
  };
  feature.SetOnDeleteHandler(owner, giveUp);
  widget?.SetOnDeleteHandler(owner, giveUp);
}
