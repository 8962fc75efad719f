import type { Handle } from "./values";

/** What the servers send by themselves: remote configuration and push messages. Values travel as JSON text. */
export interface ConfigurationOperations {
  /** Calls back for every delivery of the entry, as long as the owner lives. */
  JsClientConfigManagerV2_AddSimpleVariation(variation: string, owner: Handle, callback: (text: string) => void): void;
  /** Nothing or an empty text when the entry has not arrived. */
  JsClientConfigManagerV2_GetVariationData(variation: string): string | null;

  JsClientConfigManager_AddNamespace(namespace: string, owner: Handle, callback: (text: string) => void): void;
  JsClientConfigManager_HasNamespace(namespace: string): boolean;
  JsClientConfigManager_GetInitParam(paramName: string): string;
  /** `condition` joins the values of a list: 0 for all of them, 1 for any. */
  JsClientConfigManager_GetInitParamAsBool(paramName: string, condition: number): boolean;

  JsPivvonMessaging_Get(): Handle | null;
  /** The callback answers whether the message was meant for it. */
  JsPivvonMessaging_ListenForEvent(
    messaging: Handle,
    event: string,
    listener: Handle,
    callback: (payload: string) => boolean,
  ): void;
}
