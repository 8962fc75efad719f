import { CNode } from "#CorvelFramework/CNode";
import { JEvent, raiseForAll } from "#CorvelFramework/JEvent";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";

/** Compared by equality; -1 stands for no state. */
type StateId = unknown;
type StateClass = new (machine: any, stateId: any) => CState;

const NO_STATE = -1;

/** Switches at once between states that are registered by id. Games extend it. */
export class CBaseStateMachine extends CNode {
  creator_map = new Map<StateId, () => CState>();
  m_state: CState | null = null;
  /** Gets every new state before it is activated. */
  stateExtrasFunction: ((state: any) => void) | null = null;

  RegisterState(state_id: StateId, classT: StateClass) {
    this.creator_map.set(state_id, () => {
      const state = new classT(this, state_id);
      this.stateExtrasFunction?.(state);
      return state;
    });
  }

  SetState(state_id: StateId) {
    if (!this.StateCanBeSwitched(state_id)) return;
    this.DeactivateCurrentState(state_id);
    this.ActivateState(state_id);
  }

  GetStateId(): StateId {
    return this.m_state ? this.m_state.GetStateId() : NO_STATE;
  }

  StateCanBeSwitched(next_state_id: StateId): boolean {
    return this.creator_map.has(next_state_id) && !this.IsSameState(next_state_id);
  }

  IsSameState(next_state_id: StateId): boolean {
    return this.m_state !== null && this.m_state.GetStateId() === next_state_id;
  }

  DeactivateCurrentState(next_state_id: StateId) {
    if (!this.m_state) return;
    this.m_state.DeactivateState(next_state_id);
    this.DeleteCurrentState();
  }

  /** Forgets the state; its node stays. */
  DeleteCurrentState() {
    this.m_state = null;
  }

  ActivateState(next_state_id: StateId) {
    this.m_state = this.CreateState(next_state_id);
    if (this.m_state) this.m_state.ActivateState();
    else engine.LOG(`ActivateState> can't create state with id ${next_state_id}`);
  }

  CreateState(state_to_create: StateId): CState | null {
    return this.creator_map.get(state_to_create)?.() ?? null;
  }
}

/**
 * Lets the old state finish its exit, an animation or a closing popup, before the next one starts. The latest request
 * wins; a state that is leaving comes back when it is asked for again. States are nodes under the machine.
 */
export class CNodeStateMachine extends CBaseStateMachine {
  declare m_state: CNodeState | null;
  m_nextState: StateId = NO_STATE;

  override SetState(state_id: StateId) {
    // A state whose node is deleted has left.
    if (this.m_state && !this.m_state.proxy) this.DeleteCurrentState();
    if (!this.IsSameState(state_id)) {
      if (this.StateCanBeSwitched(state_id)) this.#switchTo(state_id);
      return;
    }
    this.m_nextState = state_id;
    if (this.m_state?.GetIsAlive() && !this.m_state.GetIsActive()) this.m_state.ReactivateState();
  }

  /** Called when the current state has left: deletes it, and activates the next one. */
  OnStateDeactivated() {
    this.m_state?.GetOnDeactivatedEvent().RemoveAllListenersForNode(this);
    SAFE_DELETE_NODE(this.m_state);
    this.ActivateState(this.m_nextState);
  }

  override ActivateState(next_state_id: StateId) {
    super.ActivateState(next_state_id);
    this.AddChild(this.m_state);
  }

  #switchTo(state_id: StateId) {
    this.m_nextState = state_id;
    const state = this.m_state;
    if (state?.GetIsAlive()) {
      const notice = state.GetOnDeactivatedEvent();
      notice.RemoveAllListenersForNode(this);
      notice.AddEventListener(this, () => this.OnStateDeactivated());
      if (state.GetIsActive()) state.DeactivateState(state_id);
    } else {
      this.DeactivateCurrentState(this.m_nextState);
      this.ActivateState(this.m_nextState);
    }
  }
}

/** A state of a `CBaseStateMachine`. */
export class CState extends CNode {
  constructor(
    readonly m_stateMachine: CBaseStateMachine,
    readonly m_stateId: any,
  ) {
    super();
  }

  ActivateState() {}

  DeactivateState(_next_state_id: StateId) {}

  ReactivateState() {}

  GetStateId(): any {
    return this.m_stateId;
  }
}

/** A state with an exit of its own: it overrides `OnDeactivate` and calls `StateDeactivated` when the exit ends. */
export class CNodeState extends CState {
  m_deactivated = new JEvent(this);
  /** Whether the state is activated, and not leaving. */
  m_isActive = false;
  /** Whether the state is activated, also while it is leaving. */
  m_isAlive = false;
  /** The id of the state that was asked for when this one began to leave. */
  m_nextStateId: StateId = NO_STATE;

  OnActivated() {}

  OnDeactivate() {
    this.StateDeactivated();
  }

  override ActivateState() {
    this.m_isActive = true;
    this.m_isAlive = true;
    super.ActivateState();
    this.OnActivated();
  }

  override DeactivateState(next_state_id: StateId) {
    if (!this.m_isActive) return;
    this.m_isActive = false;
    this.m_nextStateId = next_state_id;
    this.OnDeactivate();
  }

  /** Called while the state is leaving: an override undoes the exit. */
  override ReactivateState() {
    this.m_isActive = true;
  }

  GetIsActive(): boolean {
    return this.m_isActive;
  }

  GetIsAlive(): boolean {
    return this.m_isAlive;
  }

  GetOnDeactivatedEvent(): JEvent {
    return this.m_deactivated;
  }

  StateDeactivated() {
    super.DeactivateState(this.m_nextStateId);
    raiseForAll(this.m_deactivated);
    this.m_isAlive = false;
  }
}
