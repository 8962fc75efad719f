import type { StateBase } from "#Features/Common/StateController/StateBase";

/** A value by which a feature names one of its states. */
export type StateType = number | string;

/** Keeps the states of one screen and shows one of them at a time. */
export class StateController {
  /** -1 until the first change. */
  _currentType: StateType = -1;
  _stateComponent = new Map<StateType, StateBase>();

  get currentType(): StateType {
    return this._currentType;
  }

  isCurrentType(type: StateType): boolean {
    return this._currentType === type;
  }

  getState(type: StateType): StateBase | undefined {
    return this._stateComponent.get(type);
  }

  getCurrentState(): StateBase | undefined {
    return this.getState(this._currentType);
  }

  /** Adds a state, unless there is one of that type already. */
  addState(type: StateType, state: StateBase) {
    if (!this._stateComponent.has(type)) this._stateComponent.set(type, state);
  }

  /** Shows the new state when the old one has hidden. */
  changeState(type: StateType, force = false) {
    this._stateTo(type, force, false);
  }

  changeStateSimultaneously(type: StateType, force = false) {
    this._stateTo(type, force, true);
  }

  /** Changes to the first state that wants to be the current one; returns the type that is current then. */
  changeStateByCondition(force = false): StateType {
    const type = this.checkConditionStates([...this._stateComponent.keys()]);
    if (type === undefined) return this._currentType;
    this._stateTo(type, force, false);
    return type;
  }

  /** The first of these types whose state wants to be the current one. Each of them must have a state. */
  checkConditionStates(types: readonly StateType[]): StateType | undefined {
    return types.find((type) => this.getState(type)!.isConditionForActivate);
  }

  /** Hides the current state, which stays the current one. */
  destroyStateMashnine(force = false, callback?: () => void) {
    this._stateHide(this._currentType, force, callback);
  }

  clear() {
    for (const state of this._stateComponent.values()) state.clear();
    this._stateComponent.clear();
  }

  _stateTo(type: StateType, force: boolean, simultaneously: boolean) {
    const old = this._currentType;
    if (type === old) return;
    this._currentType = type;
    // When the old state has hidden, another type may be the current one already.
    const show = () => {
      if (this.isCurrentType(type)) this._stateShow(type, force);
    };
    this._stateHide(old, force, simultaneously ? undefined : show);
    if (simultaneously) show();
  }

  _stateHide(type: StateType, force: boolean, callback?: () => void) {
    const state = this.getState(type);
    if (state) state.hide(force, callback);
    else callback?.();
  }

  _stateShow(type: StateType, force: boolean) {
    this.getState(type)?.show(force);
  }
}
