import { EngineNode } from "../scene/EngineNode";

/** The gifts that wait for the player. */
export class Envelopes extends EngineNode {
  envelopes: { isClaimable: boolean }[] = [];
}
