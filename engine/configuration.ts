import type { Handle } from "./values";

/** What the servers send by themselves: remote configuration and push messages. Values travel as JSON text. */
export interface ConfigurationOperations {
  /** Calls back for every delivery of the variation, until the owner is deleted. */
  JsClientConfigManagerV2_AddSimpleVariation(variation: string, owner: Handle, callback: (text: string) => void): void;
  /** Returns null or an empty text when the variation hasn't arrived. */
  JsClientConfigManagerV2_GetVariationData(variation: string): string | null;

  JsClientConfigManager_AddNamespace(namespace: string, owner: Handle, callback: (text: string) => void): void;
  JsClientConfigManager_HasNamespace(namespace: string): boolean;
  JsClientConfigManager_GetInitParam(paramName: string): string;
  /** For a list, `condition` says how many of its values have to be true: all (0) or any (1). */
  JsClientConfigManager_GetInitParamAsBool(paramName: string, condition: number): boolean;

  JsPivvonMessaging_Get(): Handle | null;
  /** The callback returns whether the message was meant for it. */
  JsPivvonMessaging_ListenForEvent(
    messaging: Handle,
    event: string,
    listener: Handle,
    callback: (payload: string) => boolean,
  ): void;
}
