import type { CAction } from "#CorvelFramework/Actions/CAction";
import type { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";

/** A tooltip that the next touch hides, wherever on the screen. */
export class TouchTooltip {
  /** Null without a placeholder: the tooltip never shows then. */
  readonly resource: CAEPlayer | null = null;
  protected isShown = false;
  #countdown: CAction | null = null;

  /** With a `time`, the tooltip hides by itself after so many seconds. */
  constructor(
    placeholder: CNode | null | undefined,
    path: string,
    private readonly time = 0,
  ) {
    if (!placeholder) return;
    this.resource = new CAEPlayer(path);
    placeholder.AddChild(this.resource);
  }

  show() {
    const { resource, time } = this;
    if (!resource || this.isShown) return;
    this.isShown = true;
    play(resource, "show");
    resource.SetTouchBeginHandler(() => {
      this.hide();
      return true;
    });
    if (!time) return;
    this.#countdown = ACTION_WAIT_AND_RUN_EVENT(time, resource, () => this.hide());
    resource.AddAction(this.#countdown);
  }

  protected hide() {
    const resource = this.resource!;
    SAFE_DELETE_NODE(this.#countdown);
    resource.SetTouchBeginHandler(null);
    play(resource, "hide", () => {
      resource.Replay();
      this.isShown = false;
    });
  }
}
