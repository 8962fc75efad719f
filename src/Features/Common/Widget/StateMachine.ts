import type { ToggleConfig } from "#Features/Common/Widget/GenericWidgetToggleController";

/** A state of a generic widget, and what it shows. */
export interface WidgetStateEntry {
  state: string;
  /** The keys of its components, in the order in which new ones are made. */
  components: string[];
  /** Lets groups of the components take turns. */
  toggles?: ToggleConfig;
}

/** Knows the states of a generic widget and the current one. */
export class StateMachine {
  current: string | null;
  statesMap: Map<string, WidgetStateEntry>;

  constructor(states: readonly WidgetStateEntry[], initialState = "") {
    this.statesMap = new Map(states.map((entry) => [entry.state, entry]));
    this.current = initialState || null;
  }

  get state(): string | null {
    return this.current;
  }

  hasState(name: string): boolean {
    return this.statesMap.has(name);
  }

  prepareTransition(next: string): { from: string | null; to: string } {
    if (!this.hasState(next)) throw new Error(`Invalid state: ${next}`);
    const from = this.current;
    this.current = next;
    return { from, to: next };
  }
}
