import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CNode } from "#CorvelFramework/CNode";
import { endOnFailure } from "#CorvelFramework/Utils/attempt";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { Vector } from "#engine";
import { ShootingCustomElement } from "#Features/Common/Shooting/Lobby2/ShootingCustomElement";
import type { ShootingElementParams } from "#Features/Common/Shooting/ShootingMetaItemParams";

interface FlightOptions {
  /** The name of the flight's node, such as `COIN_FLIGHT`, by which others find it. */
  name?: string;
  onFirstLand(): void;
  /** Called once, also when the flight ends early or has no art. */
  onEnd(): void;
}

/** Flies copies of a composition from `start` to `target`, inside `owner`, which moves in front of its siblings. */
export function flyElements(
  look: ShootingElementParams,
  owner: CNode,
  [start, target]: [Vector, Vector],
  { name = "", onFirstLand, onEnd }: FlightOptions,
) {
  const flight = new ShootingCustomElement(look);
  const end = () => SAFE_DELETE_NODE(flight);
  flight.SetOnDeleteHandler(CCasinoSceneManager.Get(), onEnd);
  endOnFailure(() => {
    flight.SetName(name);
    owner.AddChild(flight);
    const around = owner.GetParent();
    if (around) owner.SetZOrder(around.GetChildren().length - 1);
    flight.onFirstElementLand.AddDisposableEventListener(owner, onFirstLand);
    flight.onLastElementLand.AddDisposableEventListener(owner, end);
    flight.play(start, target);
  }, end);
}
