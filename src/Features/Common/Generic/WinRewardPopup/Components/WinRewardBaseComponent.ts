import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** A part of the win-reward popup: it drives the player `resource`. */
export class WinRewardBaseComponent {
  constructor(public resource: CAEPlayer | null = null) {}

  /** Whether the component is cleared when the state of the popup changes, not only when the popup closes. */
  get isNeedClearByChangeStates(): boolean {
    return true;
  }

  init() {}

  /** Cuts short what the component plays. */
  skip() {}

  clear() {}
}
