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
  const flight = {
    art: null as CNode | null,
    item: null as CShootingCallback | null,
    isOver: false,
    isOwnerThere: true,
  };
  const finish = () => {
    if (flight.isOver) return;
    flight.isOver = true;
    flight.item?.Finish();
    end(flight.isOwnerThere);
  };
  const takeTurn = (item: CShootingCallback) => {
    if (flight.isOver) return item.Finish();
    flight.item = item;
    try {
      flight.art = start(item);
    } finally {
      if (flight.art?.proxy) flight.art.SetOnDeleteHandler(root, finish);
      else finish();
    }
  };

  owner.SetOnDeleteHandler(root, () => {
    if (flight.isOver) return;
    flight.isOwnerThere = false;
    if (flight.art?.proxy) flight.art.Delete();
    finish();
  });
  KivUserInterface.Get().RequestShootingForFeature(feature, takeTurn, owner, params, widget);
  if (!JPromise.isNodeValid(feature)) return finish();
  // Ends the flight when its feature or widget is deleted before its turn, which would never come.
  for (const target of [feature, widget]) target?.SetOnDeleteHandler(owner, () => flight.item ?? finish());
}
