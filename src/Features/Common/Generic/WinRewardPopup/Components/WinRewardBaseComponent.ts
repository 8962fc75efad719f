import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** A part of the win-reward popup: it drives one player of the popup's art. */
export class WinRewardBaseComponent {
  constructor(public resource: CAEPlayer | null = null) {}

  /** Whether it goes with the state of the popup that it was made for, and not with the popup. */
  get isNeedClearByChangeStates(): boolean {
    return true;
  }

  init() {}

  /** Cuts short what it plays. */
  skip() {}

  clear() {}
}
