import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";

/**
 * Wraps a timed action of the engine, which a node runs after `AddAction`. The wrapper loses its `proxy` when the
 * action ends; its operations then write a line to the log and return something neutral.
 */
export class CAction {
  proxy: CProxy | null;

  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("CAction");
    this.proxy = arg;
    engine.JsActionOnDelete(this.engineHandle, () => this.ClearProxy());
  }

  get engineHandle(): Handle {
    return handleOf(this);
  }

  CheckProxyExist(): boolean {
    if (!this.proxy) engine.LOG("Error! proxy not exist for CAction!");
    return Boolean(this.proxy);
  }

  ClearProxy() {
    this.proxy = null;
  }

  Delete() {
    if (!this.CheckProxyExist()) return;
    engine.JsActionDelete(this.engineHandle);
    this.proxy = null;
  }

  IsDelete(): boolean {
    return this.CheckProxyExist() ? engine.JsActionIsDelete(this.engineHandle) : true;
  }

  SetOnDeleteHandler(node: CNode, callback: () => void): this {
    if (this.CheckProxyExist()) engine.JsActionSetOnDeleteHandler(this.engineHandle, handleOf(node), callback);
    return this;
  }

  SetName(name: string): this {
    if (this.CheckProxyExist()) engine.JsActionSetName(this.engineHandle, name);
    return this;
  }

  GetName(): string {
    return this.CheckProxyExist() ? engine.JsActionGetName(this.engineHandle) : "";
  }

  GetProxyCopy(): CProxy | null {
    return this.CheckProxyExist() ? new CProxy(engine.JsActionGetCopy(this.engineHandle)) : null;
  }

  /** Ends the action when the node is deleted. */
  AddLink(node: CNode) {
    if (this.CheckProxyExist()) return engine.JsActionAddLink(this.engineHandle, handleOf(node));
  }
}
