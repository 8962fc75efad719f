import type { NodeOperations } from "#engine/node";
import type { EngineAction } from "../actions/EngineAction";
import type { World } from "../World";
import { overwriteNode } from "./copyNode";
import { EngineNode, type EventParam } from "./EngineNode";
import type { EngineObject } from "./EngineObject";

export function nodeOperations(world: World): NodeOperations {
  return {
    TEST_NODE: false,

    JsNode: () => new EngineNode(world),
    JsNodeSetObjectNotUseInCppFunctions: (node: EngineNode | null, object) => node?.client.add(object),
    JsNodeSetObject: (node: EngineNode, object) => {
      node.client.active = object;
      node.client.isSilent = false;
    },
    JsNode_DisableProxyFunctionFromCppToJS: (node: EngineNode) => {
      node.client.isSilent = true;
    },
    JsNode_EnableUpdateFromJs: (node: EngineNode) => node.setUpdating(true),
    JsNode_DisableUpdateFromJs: (node: EngineNode) => node.setUpdating(false),
    JsNode_EnableTestNodeFromJs: (node: EngineNode) => {
      node.isTestNode = true;
    },
    JsNode_CheckTestPredicateAttributes: (node: EngineNode, attributeName, attributeValue) =>
      (node as unknown as Record<string, unknown>)[attributeName] === attributeValue,

    JsNodeAddChild: (node: EngineNode, child: EngineNode, zOrder) => node.addChild(child, zOrder),
    JsNodeRemoveChild: (node: EngineNode, child: EngineNode, isDelete) => {
      if (child.parent !== node) return;
      if (isDelete) child.delete();
      else child.detach();
    },
    JsNodeRemoveAllChild: (node: EngineNode) => {
      for (const child of [...node.children]) child.delete();
    },
    JsNodeDelete: (node: EngineNode) => node.delete(),
    JsNodeIsDelete: (node: EngineNode) => node.isDeleted,
    JsNodeIsEqual: (node, other) => node === other,
    JsNodeGetParent: (node: EngineNode) => node.parent,
    JsNodeGetChildren: (node: EngineNode) => [...node.children],
    JsNodeGetSubNodeByName: (node: EngineNode, name) => find(node, (other) => other === name),
    JsNodeGetSubNodesByName: (node: EngineNode, name) =>
      [...node.descendants()].filter((descendant) => descendant.name === name),
    JsNodeGetSubNodeByNameSubstr: (node: EngineNode, name) => find(node, (other) => other.includes(name)),
    JsNodeGetCopy: (node: EngineNode) => node.copy(),
    JsNodeAsCopy: (node: EngineNode, other: EngineNode) => {
      if (node.constructor !== other.constructor) return null;
      overwriteNode(node, other);
      return node;
    },

    JsNodeSetName: (node: EngineNode, name) => {
      node.name = name;
    },
    JsNodeGetName: (node: EngineNode) => node.name,
    JsNodeSetZOrder: (node: EngineNode, order) => {
      node.zOrder = order;
      node.parent?.addChild(node, order);
    },
    JsNodeGetZOrder: (node: EngineNode) => node.zOrder,
    JsNodeSetPause: (node: EngineNode, pause) => {
      node.isPaused = pause;
    },
    JsNodeIsPause: (node: EngineNode, askParent) => (askParent ? node.isStopped : node.isPaused),
    JsNodeSetIsTouchesOn: (node: EngineNode, touches) => {
      node.isTouchesOn = touches;
    },
    JsNodeGetIsTouchesOn: (node: EngineNode) => node.isTouchesOn,

    JsNodeAddAction: (node: EngineNode, action: EngineAction) => node.addAction(action),
    JsNodeClearActions: (node: EngineNode) => node.clearActions(),
    JsNodeSetOnDeleteHandler: (node: EngineObject, listener: EngineObject, callback) =>
      node.onDelete.add(listener, callback),

    JsNodeAddHandlerForEvent: (node: EngineNode, id, listener: EngineObject, callback) =>
      node.event(id).add(listener, () => callback()),
    JsNodeAddDisposableHandlerForEvent: (node: EngineNode, id, listener: EngineObject, callback) =>
      node.event(id).add(listener, () => callback(), true),
    JsNodeAddHandlerForEventWithNodeParam: (node: EngineNode, id, listener: EngineObject, callback) =>
      node.event(id).add(listener, (param) => callback(param as EngineNode)),
    JsNodeAddHandlerForEventWithJsonParam: (node: EngineNode, id, listener: EngineObject, callback, isDisposable) =>
      node.event(id).add(listener, (param = "null") => callback(String(param)), isDisposable),
    JsNodeRemoveHandlerForEvent: (node: EngineNode, id, listener: EngineObject) => node.event(id).remove(listener),
    JsNodeRemoveHandler: (node: EngineObject, listener: EngineObject) => node.removeListener(listener),
    JsNodeRemoveEventById: (node: EngineNode, id) => node.event(id).clear(),
    JsNodeRemoveAllEventListen: (node: EngineNode) => node.removeAllEvents(),
    JsNodeRunEventWithID: (node: EngineNode, id, removeAllListeners) => raise(node, id, undefined, removeAllListeners),
    JsNodeRunEventWithNodeParam: (node: EngineNode, id, param: EngineNode, removeAllListeners) =>
      raise(node, id, param, removeAllListeners),
    JsNodeRunEventWithParam: (node: EngineNode, id, param, removeAllListeners) =>
      raise(node, id, param, removeAllListeners),
  };
}

function find(node: EngineNode, isWanted: (name: string) => boolean) {
  for (const descendant of node.descendants()) if (isWanted(descendant.name)) return descendant;
  return null;
}

function raise(node: EngineNode, id: number, param: EventParam, removeAllListeners: boolean) {
  node.raise(id, param);
  if (removeAllListeners) node.event(id).clear();
}
