import type { ConfigurationOperations } from "#engine/configuration";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { Configuration } from "./Configuration";
import { PushMessages } from "./PushMessages";

export function configurationOperations(world: World): ConfigurationOperations {
  const { variations, namespaces, initParams } = world.get(Configuration);
  const messages = world.get(PushMessages);

  return {
    JsClientConfigManagerV2_AddSimpleVariation: (variation, owner: EngineObject, callback) =>
      variations.subscribe(variation, owner, callback),
    JsClientConfigManagerV2_GetVariationData: (variation) => variations.read(variation),

    JsClientConfigManager_AddNamespace: (namespace, owner: EngineObject, callback) =>
      namespaces.subscribe(namespace, owner, callback),
    JsClientConfigManager_HasNamespace: (namespace) => Boolean(namespaces.read(namespace)),
    JsClientConfigManager_GetInitParam: (paramName) => initParams.read(paramName),
    JsClientConfigManager_GetInitParamAsBool: (paramName, condition) => {
      const values = [JSON.parse(initParams.read(paramName) || "false")].flat();
      return condition ? values.some(Boolean) : values.every(Boolean);
    },

    JsPivvonMessaging_Get: () => messages.node,
    JsPivvonMessaging_ListenForEvent: (_messaging, event, listener: EngineObject, callback) =>
      messages.listen(event, listener, callback),
  };
}
