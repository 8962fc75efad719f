/*
 * Shows a reward's picture as a sprite that carries strings for automated tests: first the SKU id
 * and the amount, then what the owner of the icon adds.
 */
import type { TestRecord } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";

/** As `RewardIcon`, for an icon that is a picture. */
export class RewardImageIcon extends CSprite {
  readonly states: string[];

  constructor(
    path: string,
    readonly _skuId: unknown,
    readonly _amount: unknown,
    name: string,
  ) {
    super(path);
    this.states = [String(_skuId), String(_amount)];
    this.SetName(`${name}_reward`);
    this.EnableTestNodeFromJs();
    this.SetJsObject();
  }

  addStates(...states: string[]) {
    this.states.push(...states);
  }

  override FillTestApiTree(): TestRecord | null {
    const record = super.FillTestApiTree();
    // The same array is handed over, so states added later count too.
    return record && { ...record, states: this.states };
  }
}
