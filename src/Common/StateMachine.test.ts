import { beforeEach, describe, expect, it, vi } from "vitest";
import { CBaseStateMachine, CNodeState, CNodeStateMachine, CState } from "#Common/StateMachine";
import { host } from "#headless/testing";

let events: string[];
beforeEach(() => {
  events = [];
});

it("the plain machine switches at once and only forgets the old state", () => {
  class State extends CState {
    override ActivateState() {
      events.push(`${this.GetStateId()} on`);
    }

    override DeactivateState(next: number) {
      events.push(`${this.GetStateId()} off for ${next}`);
    }
  }
  class Machine extends CBaseStateMachine {
    override DeleteCurrentState() {
      events.push(`${this.GetStateId()} forgotten`);
      super.DeleteCurrentState();
    }
  }
  const machine = new Machine();
  machine.RegisterState(1, State);
  machine.RegisterState(2, State);
  machine.stateExtrasFunction = (state) => events.push(`${state.GetStateId()} made`);
  expect(machine.GetStateId()).toBe(-1);
  for (const id of [1, 1, 3, 2]) machine.SetState(id);
  expect(events).toEqual(["1 made", "1 on", "1 off for 2", "1 forgotten", "2 made", "2 on"]);
  expect([machine.GetStateId(), machine.GetChildren()]).toEqual([2, []]);
  machine.ActivateState(3);
  expect([machine.GetStateId(), host.log.splice(0)]).toEqual([-1, ["ActivateState> can't create state with id 3"]]);
});

describe("the node machine", () => {
  class Quick extends CNodeState {
    override OnActivated() {
      events.push(`${this.GetStateId()} on`);
    }
  }

  /** Is left only when the test calls `StateDeactivated`. */
  class Slow extends Quick {
    override OnDeactivate() {
      events.push(`${this.GetStateId()} leaves for ${this.m_nextStateId}`);
    }

    override ReactivateState() {
      super.ReactivateState();
      events.push(`${this.GetStateId()} back`);
    }
  }

  const machineWith = (first: typeof Quick) => {
    const machine = new CNodeStateMachine();
    machine.RegisterState("A", first);
    machine.RegisterState("B", Quick);
    machine.RegisterState("C", Quick);
    machine.SetState("A");
    return machine;
  };

  it("completes a switch within the call when the exit takes no time", () => {
    const machine = machineWith(Quick);
    const first = machine.m_state!;
    machine.SetState("B");
    expect([events, first.proxy, first.GetIsAlive()]).toEqual([["A on", "B on"], null, false]);
    expect(machine.GetChildren()).toHaveLength(1);
    machine.SetState("unknown");
    machine.SetState("B");
    expect(events).toHaveLength(2);
  });

  it("waits for the exit and then takes the latest request", () => {
    const machine = machineWith(Slow);
    const first = machine.m_state!;
    const told = vi.spyOn(first, "DeactivateState");
    first.GetOnDeactivatedEvent().AddEventListener(first, () => {
      throw new Error("broken");
    });
    machine.SetState("B");
    machine.SetState("C");
    expect(told.mock.calls).toEqual([["B"]]);
    expect([machine.GetStateId(), first.GetIsActive(), first.GetIsAlive()]).toEqual(["A", false, true]);
    first.StateDeactivated();
    first.StateDeactivated();
    expect(events).toEqual(["A on", "A leaves for B", "C on"]);
    expect(machine.GetStateId()).toBe("C");
  });

  it("takes a state whose node is gone as left", () => {
    const machine = machineWith(Slow);
    machine.SetState("B");
    machine.m_state!.Delete();
    machine.SetState("C");
    expect([events, machine.GetStateId()]).toEqual([["A on", "A leaves for B", "C on"], "C"]);
  });

  it("brings a leaving state back, and makes it anew when it leaves all the same", () => {
    const machine = machineWith(Slow);
    const first = machine.m_state!;
    machine.SetState("B");
    machine.SetState("A");
    machine.SetState("C");
    machine.SetState("A");
    expect(machine.m_state).toBe(first);
    expect(events).toEqual(["A on", "A leaves for B", "A back", "A leaves for C", "A back"]);
    first.StateDeactivated();
    expect([machine.GetStateId(), machine.m_state === first, events.at(-1)]).toEqual(["A", false, "A on"]);
  });

  it("goes on from a state that left by itself; that one stays under the machine", () => {
    const machine = machineWith(Slow);
    machine.m_state!.m_isActive = false;
    machine.m_state!.StateDeactivated();
    machine.SetState("B");
    expect([events, machine.GetChildren().length]).toEqual([["A on", "B on"], 2]);
  });

  it("can switch on while a state is being activated", () => {
    class Passing extends Quick {
      override OnActivated() {
        super.OnActivated();
        this.m_stateMachine.SetState("B");
      }
    }
    const machine = machineWith(Passing);
    expect([events, machine.GetStateId(), machine.GetChildren().length]).toEqual([["A on", "B on"], "B", 1]);
  });
});
