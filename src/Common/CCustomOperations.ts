import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** The engine's queue of operations that are known by type and name. Each is started through its start handler. */
export class CCustomOperations {
  static Add(
    type: number,
    name: string,
    priority: number,
    startHandler: CNode | null = null,
    onStart: (() => void) | null = null,
  ) {
    if (startHandler) engine.JsCustomOperations_Add(type, name, priority, handleOf(startHandler), onStart);
    else engine.JsCustomOperations_Add(type, name, priority);
  }

  static HasOperation(type: number, name: string, inQueue: boolean): boolean {
    return engine.JsCustomOperations_HasOperation(type, name, inQueue);
  }

  static HasHandler(type: number, name: string): boolean {
    return engine.JsCustomOperations_HasHandler(type, name);
  }

  static SetHandler(type: number, name: string, startHandler: CNode, onStart: () => void) {
    engine.JsCustomOperations_SetHandler(type, name, handleOf(startHandler), onStart);
  }

  static AllowStart(type: number, name: string) {
    engine.JsCustomOperations_AllowStart(type, name);
  }

  static ForceStart(type: number, name: string) {
    engine.JsCustomOperations_ForceStart(type, name);
  }

  static Remove(type: number, name: string) {
    engine.JsCustomOperations_Remove(type, name);
  }
}
