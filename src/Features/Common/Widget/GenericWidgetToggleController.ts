import type { CAction } from "#CorvelFramework/Actions/CAction";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { CNode } from "#CorvelFramework/CNode";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

export interface ToggleConfig {
  /** "loop" starts over after the last step, "once" leaves that step shown; by default, it hides and the turns end. */
  mode?: string;
  /** The components of each step, and the seconds that it lasts. */
  items: { ids?: string[]; duration?: number }[];
}

/** Lets groups of a widget's components take turns on the screen. */
export class GenericWidgetToggleController {
  stopped = false;
  config: ToggleConfig | null = null;
  timerAction: CAction | null = null;

  constructor(
    readonly lifeCycleNode: CNode,
    readonly currentComponents: Map<string, WidgetComponent>,
  ) {}

  start(config: ToggleConfig) {
    this.stop();
    this.stopped = false;
    this.config = config;
    if (!this.currentComponents.size) return;
    for (const { ids } of config.items) this.#display(ids, false, true);
    this.runCycle(0);
  }

  /** Ends the turns. Hidden components stay hidden, but may show themselves again. */
  stop() {
    this.clearTimer();
    this.stopped = true;
    this.config = null;
    for (const component of this.currentComponents.values()) component.isInTurn = true;
  }

  runCycle(index: number) {
    if (this.stopped) return;
    this.clearTimer();
    const { mode, items } = this.config!;
    const { ids, duration = 3 } = items[index]!;
    this.#display(ids, true);
    const end = () => {
      this.timerAction = null;
      const isLast = index === items.length - 1;
      if (mode !== "once" || !isLast) this.#display(ids, false);
      this.handleShortTimeEnd(index);
    };
    this.timerAction = RunFunc(this.lifeCycleNode, end, duration);
  }

  clearTimer() {
    SAFE_DELETE_NODE(this.timerAction);
    this.timerAction = null;
  }

  handleShortTimeEnd(index: number) {
    const { mode, items } = this.config!;
    const next = (index + 1) % items.length;
    if (mode === "loop" || next !== 0) this.runCycle(next);
    else this.stop();
  }

  #display(ids: string[] = [], isInTurn: boolean, fast = false) {
    for (const component of ids.flatMap((id) => this.currentComponents.get(id) ?? [])) {
      component.isInTurn = isInTurn;
      component.display(isInTurn, fast);
    }
  }
}
