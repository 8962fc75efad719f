import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { JEvent, type JEventCallback } from "#CorvelFramework/JEvent";
import type { JPromise } from "#CorvelFramework/JPromise";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { handleOf, wrap, wrapAll } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { jsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { once } from "#CorvelFramework/Utils/once";
import { type EventValue, engine, type Handle } from "#engine";
import type { NodeCalls } from "#engine/client";

/** The record of a node in the engine's automated-test tree; subclasses add their attributes to it. */
export type TestRecord = Record<string, unknown>;

interface DeleteHandler {
  node: CNode;
  tell: () => void;
}

/**
 * Wraps a node of the engine's scene: the base of everything that lives there. Given a `CProxy` it wraps that node,
 * otherwise a new one. Several wrappers may stand for one node; each loses its `proxy` when the node is deleted.
 *
 * The engine calls by name the operations of the wrapper that registers with `SetJsObject`. One that is given an
 * `OwnProxy` does so at once.
 */
export class CNode implements NodeCalls {
  proxy: CProxy | null;
  _events: Map<number, JEvent> | null = null;
  promises: Set<JPromise> | null = null;
  _autoTestJson?: TestRecord;
  /** The handlers that `SetOnDeleteHandler` of this wrapper has registered. */
  _deleteHandlers?: DeleteHandler[];

  constructor(arg: CProxy | null = null) {
    // Keeps a plain `CProxy`: a wrapper that is made from `proxy` later must not take over by `SetJsObject`.
    if (arg?.isOwn) this.proxy = new CProxy(arg.Get());
    else this.proxy = isInstance(arg, CProxy) ? arg : new CProxy(engine.JsNode());
    engine.JsNodeSetObjectNotUseInCppFunctions(this.proxy.Get(), this);
    if (arg?.isOwn) this.SetJsObject();
  }

  /** The engine's node. Reading it from a wrapper whose node is deleted is a programming error and fails. */
  get engineHandle(): Handle {
    return handleOf(this);
  }

  // Called by the engine

  /** Called in each frame after `EnableUpdateFromJs`; a plain node needs `SetJsObject`, too. `dt` is in seconds. */
  Update(_dt: number) {}

  /** An engine may call this before the delete handlers: they are called here, while the wrapper has its `proxy`. */
  OnDeleteNodeInternal() {
    tellDeletion(this);
    this.proxy = null;
    this._deleteHandlers = undefined;
    this.cleanUpPromises();
  }

  FillTestApiTreeInternal(value: string): string {
    if (!engine.TEST_NODE) return "null";
    this._autoTestJson = JSON.parse(value);
    const tree = this.FillTestApiTree();
    this._autoTestJson = undefined;
    return tree ? JSON.stringify(tree) : "";
  }

  CheckTestPredicateAttributesInternal(attributeName: string, attributeValue: unknown): boolean {
    return engine.TEST_NODE ? this.CheckTestPredicateAttributes(attributeName, attributeValue) : false;
  }

  __getChildren(): CNode[] {
    const cast = engine.global_objects.__castToSomething;
    return this.GetChildren().map((child) => (cast ? cast(child) : child));
  }

  /** Without effect; the engine may call it. */
  _pullProperties() {}

  // Hierarchy

  AddChild(node: CNode | null | undefined, zOrder = -1): this {
    if (!node) return this;
    if (zOrder >= 0) engine.JsNodeAddChild(this.engineHandle, handleOf(node), zOrder);
    else engine.JsNodeAddChild(this.engineHandle, handleOf(node));
    return this;
  }

  RemoveChild(node: CNode, is_delete = true): this {
    engine.JsNodeRemoveChild(this.engineHandle, handleOf(node), is_delete);
    return this;
  }

  RemoveAllChild(): this {
    engine.JsNodeRemoveAllChild(this.engineHandle);
    return this;
  }

  /**
   * Calls the delete handlers that were set through this wrapper, before it returns: an engine may call them a frame
   * later, when the caller has long put something else in the place of the node.
   */
  Delete() {
    engine.JsNodeDelete(this.engineHandle);
    tellDeletion(this);
    this.proxy = null;
  }

  IsDelete(): boolean {
    return engine.JsNodeIsDelete(this.engineHandle);
  }

  IsEqual(node: CNode): boolean {
    return engine.JsNodeIsEqual(this.engineHandle, handleOf(node));
  }

  GetParent(): CNode | null {
    return wrap(CNode, engine.JsNodeGetParent(this.engineHandle));
  }

  GetChildren(): CNode[] {
    return wrapAll(CNode, engine.JsNodeGetChildren(this.engineHandle));
  }

  GetSubNodeByName(name: string): CNode | null {
    return wrap(CNode, engine.JsNodeGetSubNodeByName(this.engineHandle, name));
  }

  GetSubNodesByName(name: string): CNode[] {
    return wrapAll(CNode, engine.JsNodeGetSubNodesByName(this.engineHandle, name));
  }

  GetSubNodeByNameSubstr(name: string): CNode | null {
    return wrap(CNode, engine.JsNodeGetSubNodeByNameSubstr(this.engineHandle, name));
  }

  GetCopy(): CNode {
    return new CNode(new CProxy(engine.JsNodeGetCopy(this.engineHandle)));
  }

  AsCopy(node: CNode): CNode | null {
    return wrap(CNode, engine.JsNodeAsCopy(this.engineHandle, handleOf(node)));
  }

  // State

  SetName(name: string): this {
    engine.JsNodeSetName(this.engineHandle, name);
    return this;
  }

  GetName(): string {
    return engine.JsNodeGetName(this.engineHandle);
  }

  SetZOrder(order: number): this {
    engine.JsNodeSetZOrder(this.engineHandle, order);
    return this;
  }

  GetZOrder(): number {
    return engine.JsNodeGetZOrder(this.engineHandle);
  }

  SetPause(pause: boolean): this {
    engine.JsNodeSetPause(this.engineHandle, pause);
    return this;
  }

  GetPause(askParent = true): boolean {
    return engine.JsNodeIsPause(this.engineHandle, askParent);
  }

  SetIsTouchesOn(touches: boolean): this {
    engine.JsNodeSetIsTouchesOn(this.engineHandle, touches);
    return this;
  }

  GetIsTouchesOn(): boolean {
    return engine.JsNodeGetIsTouchesOn(this.engineHandle);
  }

  // Actions, updates, deletion

  AddAction(action: CAction): this {
    engine.JsNodeAddAction(this.engineHandle, handleOf(action));
    return this;
  }

  ClearActions() {
    engine.JsNodeClearActions(this.engineHandle);
  }

  SetOnDeleteHandler(node: CNode, callback: () => void): this {
    const tell = once(callback);
    engine.JsNodeSetOnDeleteHandler(this.engineHandle, handleOf(node), tell);
    const others = this._deleteHandlers?.filter((handler) => handler.node.proxy) ?? [];
    this._deleteHandlers = [...others, { node, tell }];
    return this;
  }

  /** Calls `SetOnDeleteHandler` of this class, also where a subclass overrides it. */
  CNodeSetOnDeleteHandler(node: CNode, callback: () => void): this {
    return CNode.prototype.SetOnDeleteHandler.call(this, node, callback) as this;
  }

  EnableUpdateFromJs() {
    engine.JsNode_EnableUpdateFromJs(this.engineHandle);
  }

  DisableUpdateFromJs() {
    engine.JsNode_DisableUpdateFromJs(this.engineHandle);
  }

  /** Makes this wrapper the one whose operations the engine calls by name. */
  SetJsObject() {
    engine.JsNodeSetObject(this.engineHandle, this);
  }

  DisableProxyFunctionFromCppToJS() {
    engine.JsNode_DisableProxyFunctionFromCppToJS(this.engineHandle);
  }

  // Automated tests

  EnableTestNodeFromJs() {
    engine.JsNode_EnableTestNodeFromJs(this.engineHandle);
  }

  FillTestApiTree(): TestRecord | null {
    return engine.TEST_NODE ? (this._autoTestJson ?? null) : null;
  }

  CheckTestPredicateAttributes(attributeName: string, attributeValue: unknown): boolean {
    if (!engine.TEST_NODE) return false;
    return engine.JsNode_CheckTestPredicateAttributes(this.engineHandle, attributeName, attributeValue);
  }

  // The promises that the node owns

  AddPromise(promise: JPromise) {
    this.promises ??= new Set();
    this.promises.add(promise);
  }

  DeletePromise(promise: JPromise) {
    this.promises?.delete(promise);
    if (!this.promises?.size) this.promises = null;
  }

  cleanUpPromises() {
    for (const promise of [...(this.promises ?? [])]) promise.cleanUp();
    this.promises = null;
  }

  // Engine events by number

  AddHandlerForEvent(eventId: number, obj: CNode, callback: () => void): this {
    engine.JsNodeAddHandlerForEvent(this.engineHandle, eventId, handleOf(obj), callback);
    return this;
  }

  AddDisposableHandlerForEvent(eventId: number, obj: CNode, callback: () => void): this {
    engine.JsNodeAddDisposableHandlerForEvent(this.engineHandle, eventId, handleOf(obj), callback);
    return this;
  }

  AddHandlerForEventWithNodeParam(eventId: number, obj: CNode, callback: (param: Handle) => void): this {
    engine.JsNodeAddHandlerForEventWithNodeParam(this.engineHandle, eventId, handleOf(obj), callback);
    return this;
  }

  AddHandlerForEventWithJsonParam(eventId: number, obj: CNode, callback: (param: any) => void): this {
    engine.JsNodeAddHandlerForEventWithJsonParam(
      this.engineHandle,
      eventId,
      handleOf(obj),
      jsonCallback(callback),
      false,
    );
    return this;
  }

  AddDisposableHandlerForEventWithJsonParam(eventId: number, obj: CNode, callback: (param: any) => void): this {
    engine.JsNodeAddHandlerForEventWithJsonParam(
      this.engineHandle,
      eventId,
      handleOf(obj),
      jsonCallback(callback),
      true,
    );
    return this;
  }

  RemoveHandlerForEvent(eventId: number, obj: CNode): this {
    engine.JsNodeRemoveHandlerForEvent(this.engineHandle, eventId, handleOf(obj));
    return this;
  }

  RemoveHandler(obj: CNode) {
    engine.JsNodeRemoveHandler(this.engineHandle, handleOf(obj));
  }

  RemoveEventById(eventId: number) {
    engine.JsNodeRemoveEventById(this.engineHandle, eventId);
  }

  RemoveAllEventListen() {
    engine.JsNodeRemoveAllEventListen(this.engineHandle);
  }

  RunEventWithID(eventId: number, removeAllListeners = false) {
    engine.JsNodeRunEventWithID(this.engineHandle, eventId, removeAllListeners);
  }

  RunEventWithNodeParam(eventId: number, param: CNode, removeAllListeners = false) {
    engine.JsNodeRunEventWithNodeParam(this.engineHandle, eventId, handleOf(param), removeAllListeners);
  }

  /** Raises the event with a value; objects are sent as JSON text. */
  RunEventWithParam(eventId: number, param: EventValue | object | null, removeAllListeners = false) {
    const value = typeof param === "object" ? JSON.stringify(param) : param;
    if (!["boolean", "number", "string"].includes(typeof value)) {
      throw new Error(`RunEventWithParam unsupported param type: ${typeof value}`);
    }
    engine.JsNodeRunEventWithParam(this.engineHandle, eventId, value, removeAllListeners);
  }

  // Events that stay inside the client

  AddHandlerForJEvent(eventId: number, obj: CNode, callback: JEventCallback): this {
    jEventOf(this, eventId).AddEventListener(obj, callback);
    return this;
  }

  AddDisposableHandlerForJEvent(eventId: number, obj: CNode, callback: JEventCallback): this {
    jEventOf(this, eventId).AddDisposableEventListener(obj, callback);
    return this;
  }

  RemoveHandlerForJEvent(eventId: number, obj: CNode): this {
    this._events?.get(eventId)?.RemoveAllListenersForNode(obj);
    return this;
  }

  RemoveJEventById(eventId: number) {
    this._events?.delete(eventId);
  }

  RunJEventWithID(eventId: number, data: unknown = null, removeAllListeners = false) {
    const event = this._events?.get(eventId);
    event?.RunEvent(data);
    if (removeAllListeners) event?.RemoveAllListeners();
  }
}

// Helpers stand outside of the class: modules that extend it choose their own names.

function tellDeletion({ _deleteHandlers = [] }: CNode) {
  for (const { node, tell } of _deleteHandlers) if (node.proxy) attempt("A handler of a deletion failed", tell);
}

function jEventOf(node: CNode, eventId: number): JEvent {
  node._events ??= new Map();
  const event = node._events.get(eventId) ?? new JEvent(node);
  node._events.set(eventId, event);
  return event;
}
