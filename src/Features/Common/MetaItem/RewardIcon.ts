import type { TestRecord } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** The icon of a reward that is a composition. Automated tests find it by its name and read its `states`. */
export class RewardIcon extends CAEPlayer {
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
    return record && { ...record, states: this.states };
  }
}
