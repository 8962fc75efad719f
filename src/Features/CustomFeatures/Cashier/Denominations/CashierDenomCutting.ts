import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionSimultaneously } from "#CorvelFramework/Actions/CActionSimultaneously";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { StringWithDotsFromDouble } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { CPlayFromBreakpointAction } from "#Features/Common/LogicActions";
import { MAX_CUTTING_OUT_SYMBOLS } from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";

/** An action to which steps can be added. */
export type Steps = CActionSequence | CActionSimultaneously;

type Value = number | string;

const DEFAULT_CROSSING_TIME = 0.5;

/** Shows an old value, and changes it to the new one by crossing it out: a price or an amount of an option. */
export class CashierDenomCutting {
  readonly screen: CashierScreen;

  /** `couttingOutName` names the layer with the line through the old value. `prefix` stands before a new number. */
  constructor(
    readonly view: { screen: CashierScreen },
    readonly oldCost: Value,
    readonly cost: Value,
    readonly oldCostName: string,
    readonly costName: string,
    readonly couttingOutName: string,
    readonly prefix = "",
  ) {
    this.screen = view.screen;
  }

  /** Shows the old value now and adds the change to `action`. With `force`, the new value is there at once. */
  update(action: Steps | null, player: CAEPlayer | null | undefined, force = false) {
    if (!player) return;
    const steps = action ?? new CActionSimultaneously([]);
    if (!action) player.AddAction(steps);
    this.write(player, this.oldCostName, this.oldCost);
    this.drawLine(player);

    const isSame = this.oldCost === (this.cost === "FREE" ? "$0.00" : this.cost);
    if (isSame) player.SetLoopPointByIndex(0, true);
    else if (force) player.SetLoopPointByName("crossed_out", true);
    else return this.animate(steps, player);
    this.writeNew(player);
  }

  private animate(steps: Steps, player: CAEPlayer) {
    const time = player.GetCompitem()?.GetAEEvent("crossing_out_time")?.GetEventTime() ?? DEFAULT_CROSSING_TIME;
    const change = new CActionRunEvent(player, () => {
      this.screen.feature.PlaySound("cashierredesign_price_changes_animation");
      this.writeNew(player);
    });
    const wait = new CActionSequence([new CActionWaiting(time), change]);
    steps.Add(new CActionSimultaneously([new CPlayFromBreakpointAction(player, "amount"), wait]));
  }

  /** Makes the line as long as the text of the old value. */
  private drawLine(player: CAEPlayer) {
    const line = player.FirstLayer(this.couttingOutName);
    if (!line) return;
    const { oldCost } = this;
    const { length } = typeof oldCost === "number" ? StringWithDotsFromDouble(oldCost, false) : oldCost;
    line.SetAEUpdate(false);
    line.SetCurrentTime((Math.min(length, MAX_CUTTING_OUT_SYMBOLS) / MAX_CUTTING_OUT_SYMBOLS) * line.GetOutPoint());
  }

  private writeNew(player: CAEPlayer) {
    this.write(player, this.costName, this.cost, this.prefix);
  }

  private write(player: CAEPlayer, labelName: string, value: Value, prefix = "") {
    const label = typeof value === "number" ? player.FirstNumLabel(labelName) : null;
    if (!label) return player.FirstFontLabel(labelName)?.SetText(String(value));
    if (prefix) label.SetPrefix(prefix);
    label.SetShowPoints(true).SetNum(value as number);
  }
}
