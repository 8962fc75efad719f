import { CAction } from "#CorvelFramework/Actions/CAction";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { showPart, startPart } from "#CorvelFramework/GraphicsLoader/play";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import type { CListNew } from "#CorvelFramework/GUI/CList";
import type { CTooltipManager } from "#CorvelFramework/GUI/Tooltip";
import type { JEvent } from "#CorvelFramework/JEvent";
import type { JPromise } from "#CorvelFramework/JPromise";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import type { LogicActionCalls } from "#engine/client";

/** Whether the actions below log what they do. */
export const DEBUG_LOGIC_ACTIONS: boolean = false;

export function LALog(label: string) {
  if (DEBUG_LOGIC_ACTIONS) engine.LOG(label);
}

/** The target of an action: without one, the action ends as it starts. A `CProxy` is an engine's action to wrap. */
type Needed<T> = T | CProxy | null | undefined;

function given<T>(arg: Needed<T>): T | null {
  return arg && !isInstance(arg, CProxy) ? (arg as T) : null;
}

/**
 * An action that the client carries out. The engine calls `Run` once, when its turn comes. The action ends when it is
 * deleted: by itself, with what it waits for, or with the node that runs it. Delete handlers report that.
 */
export class CLogicAction extends CAction implements LogicActionCalls {
  /** The listener of all that the action waits for; deleted with the action. */
  m_handler: CNode | null = null;
  m_inDelete = false;

  constructor(arg?: unknown) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsLogicAction()));
    if (!isInstance(arg, CProxy)) engine.JsLogicActionSetJsObject(this.engineHandle, this);
    trace(this, "constructor");
  }

  /** Called by the engine when the action starts. */
  Run?(): void;

  /** Called by the engine when it copies what holds the action, such as a sequence. */
  GetCopyInternal(): CLogicAction {
    return this.GetCopy();
  }

  /** A new action that has not started. */
  GetCopy(): CLogicAction {
    return new CLogicAction(this.GetProxyCopy());
  }

  /** Ends the action when `owner` is deleted, so that a sequence on another node does not wait for ever. */
  CreateEventHandler(owner: CNode | null) {
    if (!owner) return;
    const handler = new CNode();
    this.m_handler = handler;
    owner.AddChild(handler);
    this.SetOnDeleteHandler(handler, () => {
      this.m_inDelete = true;
      this.m_handler?.Delete();
      this.m_handler = null;
    });
    owner.SetOnDeleteHandler(handler, () => {
      this.m_handler = null;
      if (!this.m_inDelete) this.Delete();
    });
  }

  override Delete() {
    trace(this, "Delete");
    super.Delete();
  }
}

function trace(action: CLogicAction, step: string) {
  LALog(`${action.constructor.name} ${step}`);
}

/** Runs the action that was set with `SetAction`, and ends with it. */
export class CLogicActionWithNestedAction extends CLogicAction {
  constructor(arg?: CProxy | null) {
    super(arg ?? new CProxy(engine.JsLogicActionWithNestedAction()));
    if (!arg) engine.JsLogicActionWithNestedActionSetJsObject(this.engineHandle, this);
  }

  override GetCopy(): CLogicActionWithNestedAction {
    return new CLogicActionWithNestedAction(this.GetProxyCopy());
  }

  GetAction(): CAction | null {
    return wrap(CAction, engine.JsLogicActionWithNestedActionGetAction(this.engineHandle));
  }

  SetAction(action: CAction) {
    engine.JsLogicActionWithNestedActionSetAction(this.engineHandle, handleOf(action));
  }
}

/** Scrolls a list on by `distance` within `time` seconds. */
export class CScrollListAction extends CAction {
  constructor(list: CListNew | CProxy, distance = 0, time = 0) {
    super(isInstance(list, CProxy) ? list : new CProxy(engine.JsScrollListAction(handleOf(list), distance, time)));
    engine.JsScrollListActionSetJsObject(this.engineHandle, this);
  }
}

/** An action that has to do with the timeline of a player, and ends with the player. */
class PlayerAction extends CLogicAction {
  readonly m_player: CAEPlayer | null;

  constructor(player: Needed<CAEPlayer>) {
    super(player);
    this.m_player = given(player);
    this.CreateEventHandler(this.m_player);
  }

  Finish() {
    this.m_handler?.RemoveAllEventListen();
    this.Delete();
  }
}

/** Plays a player's loop point. With a name that the player lacks, or none, it plays on from where the player is. */
export class CPlayFromBreakpointAction extends PlayerAction {
  constructor(
    player: Needed<CAEPlayer>,
    readonly m_breakpointName = "",
  ) {
    super(player);
  }

  override Run() {
    trace(this, "Run");
    const player = this.m_player;
    const awaited = player && startPart(player, this.m_breakpointName);
    // The callback of the play that this one cuts short may have ended this action.
    const handler = this.m_handler;
    if (!handler || awaited === null) return this.Finish();
    player!.ResetEventEndFlag();
    player!.SetOnEndPlay(handler, () => this.Finish());
    player!.SetOnEndLPHandler(awaited, handler, () => this.Finish());
  }

  override GetCopy(): CPlayFromBreakpointAction {
    return new CPlayFromBreakpointAction(this.m_player, this.m_breakpointName);
  }
}

/** Waits for an event on the timeline of a composition item or a layer. */
export class CWaitForAEEventAction extends CLogicAction {
  m_listener: TimelineOwner | null;

  constructor(
    listener: Needed<TimelineOwner>,
    readonly m_eventName = "",
  ) {
    super(listener);
    this.m_listener = given(listener);
    this.CreateEventHandler(this.m_listener);
  }

  override Run() {
    trace(this, "Run");
    if (!this.m_listener || !this.m_handler) return this.Delete();
    this.m_listener.SetOnHandler(this.m_eventName, this.m_handler, () => this.Delete());
  }

  override GetCopy(): CWaitForAEEventAction {
    return new CWaitForAEEventAction(this.m_listener, this.m_eventName);
  }
}

type TimelineOwner = CNode & { SetOnHandler(eventName: string, listener: CNode, callback: () => void): unknown };

/** Waits until a loop point has ended, or the whole play. */
export class CWaitForLPEndAction extends PlayerAction {
  constructor(
    player: Needed<CAEPlayer>,
    readonly m_lpName = "",
  ) {
    super(player);
  }

  override Run() {
    trace(this, "Run");
    if (!this.m_player || !this.m_handler) return this.Finish();
    this.m_player.ResetEventEndFlag();
    this.m_player.SetOnEndLPHandler(this.m_lpName, this.m_handler, () => this.Finish());
    this.m_player.SetOnEndPlay(this.m_handler, () => this.Finish());
  }

  override GetCopy(): CWaitForLPEndAction {
    return new CWaitForLPEndAction(this.m_player, this.m_lpName);
  }
}

/** Waits until a button is pressed. */
export class CWaitForButtonClickAction extends CLogicAction {
  m_button: CButton | null;

  constructor(button: Needed<CButton>) {
    super(button);
    this.m_button = given(button);
    this.CreateEventHandler(this.m_button);
  }

  override Run() {
    trace(this, "Run");
    if (!this.m_button || !this.m_handler) return this.Delete();
    this.m_button.SetOnPressHandler(this.m_handler, () => this.Delete());
  }

  override GetCopy(): CWaitForButtonClickAction {
    return new CWaitForButtonClickAction(this.m_button);
  }
}

/** Waits until a `JEvent` is raised, as long as the listener lives. */
export class CWaitForEventAction extends CLogicAction {
  m_listener: CNode | null;

  constructor(
    listener: Needed<CNode>,
    readonly m_event: JEvent | null = null,
  ) {
    super(listener);
    this.m_listener = given(listener);
    this.CreateEventHandler(this.m_listener);
  }

  override Run() {
    trace(this, "Run");
    if (!this.m_event || !this.m_handler) return this.Delete();
    this.m_event.AddDisposableEventListener(this.m_handler, () => this.Delete());
  }

  override GetCopy(): CWaitForEventAction {
    return new CWaitForEventAction(this.m_listener, this.m_event);
  }
}

/** Calls `m_func`, which opens a popup and returns it, and waits until the popup is deleted, unless it is already. */
export class CShowPopupAction extends CLogicAction {
  m_parent: CNode | null;

  constructor(
    parent: Needed<CNode>,
    readonly m_func: (() => CNode | null | undefined) | null = null,
  ) {
    super(parent);
    this.m_parent = given(parent);
    if (this.m_parent) this.AddLink(this.m_parent);
  }

  override Run() {
    trace(this, "Run");
    const popup = this.m_parent && this.m_func?.();
    if (popup?.proxy) this.AddLink(popup);
    else this.Delete();
  }

  override GetCopy(): CShowPopupAction {
    return new CShowPopupAction(this.m_parent, this.m_func);
  }
}

/** Plays from a loop point until an event on the timeline. */
export class CPlayUntilAEEventAction extends PlayerAction {
  constructor(
    player: Needed<CAEPlayer>,
    readonly m_breakpointName = "",
    readonly m_aeEventName = "",
  ) {
    super(player);
  }

  override Run() {
    trace(this, "Run");
    const { m_player: player, m_handler: handler } = this;
    const item = player?.GetCompitem();
    if (!player || !handler || !item) return this.Finish();
    item.SetOnHandler(this.m_aeEventName, handler, () => this.Finish());
    if (showPart(player, this.m_breakpointName)) player.NextLoopPoint();
    else this.Finish();
  }

  override GetCopy(): CPlayUntilAEEventAction {
    return new CPlayUntilAEEventAction(this.m_player, this.m_breakpointName, this.m_aeEventName);
  }
}

/** Waits until a player has played to its end. */
export class CWaitForEndPlayAction extends PlayerAction {
  override Run() {
    trace(this, "Run");
    if (!this.m_player || !this.m_handler) return this.Finish();
    this.m_player.ResetEventEndFlag();
    this.m_player.SetOnEndPlay(this.m_handler, () => this.Finish());
  }

  override GetCopy(): CWaitForEndPlayAction {
    return new CWaitForEndPlayAction(this.m_player);
  }
}

/** Shows a tooltip, which hides after its time, and waits until it has hidden. */
export class CShowTooltipAction extends CLogicAction {
  m_tooltipManager: CTooltipManager | null;

  constructor(
    tooltipManager: Needed<CTooltipManager>,
    readonly m_tooltipName = "",
  ) {
    super(tooltipManager);
    this.m_tooltipManager = given(tooltipManager);
    this.CreateEventHandler(this.m_tooltipManager);
  }

  override Run() {
    trace(this, "Run");
    const tooltip = this.m_tooltipManager?.GetTooltip(this.m_tooltipName);
    if (!tooltip || !this.m_handler) return this.Delete();
    tooltip.AddHideHandler(this.m_handler, () => this.Delete());
    // Only managers whose owner may refuse a tooltip return anything.
    const isShown: unknown = this.m_tooltipManager!.ShowTooltip(this.m_tooltipName, true);
    if (isShown === false) this.Delete();
  }

  override GetCopy(): CShowTooltipAction {
    return new CShowTooltipAction(this.m_tooltipManager, this.m_tooltipName);
  }
}

/** Hands itself to a function, which deletes it when the work is done. */
export class CFunctionAction extends CLogicAction {
  function: ((action: CFunctionAction) => void) | null;

  constructor(callback: Needed<(action: CFunctionAction) => void>) {
    super(callback);
    this.function = given(callback);
  }

  override Run() {
    trace(this, "Run");
    if (this.function) this.function(this);
    else this.Delete();
  }

  override GetCopy(): CFunctionAction {
    return new CFunctionAction(this.function);
  }
}

/** Waits until the promise that a function returns is settled, in either way. */
export class CPromiseAction extends CLogicAction {
  parent: CNode | null;

  constructor(
    parent: Needed<CNode>,
    readonly promiseFunction: ((action: CPromiseAction) => JPromise | null | undefined) | null = null,
  ) {
    super(parent);
    this.parent = given(parent);
  }

  override Run() {
    trace(this, "Run");
    const promise = this.parent && this.promiseFunction?.(this);
    if (promise) promise.finally(this.parent!, () => SAFE_DELETE_NODE(this));
    else this.Delete();
  }

  override GetCopy(): CPromiseAction {
    return new CPromiseAction(this.parent, this.promiseFunction);
  }
}
