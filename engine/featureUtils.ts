import type { Handle, Vector } from "./values";

/** What the engine answers and does for features in one call. */
export interface FeatureUtilsOperations {
  JsFeatureUtils_CheckFeatureIsActive(type: number): boolean;
  JsFeatureUtils_IsLobby(): boolean;
  /** Calls back with the JSON text of every deep link that runs. */
  JsFeatureUtils_AddDeepleenkHandler(listener: Handle, callback: (text: string) => void): void;
  JsFeatureUtils_CWobbrinExtensionCheckAnyGiftReward(): boolean;
  JsFeatureUtils_SkeletonSetAttachment(node: Handle, slotName: string, attachmentName: string): unknown;
  /** Hands a request on under the number of an event. */
  JsFeatureUtils_SendEventNotification(eventId: number, request: Handle): void;
  JsFeatureUtils_GetActiveCdnUrl(): string;

  /** Whether a collectible feature counts as active for parts of the client outside of it. */
  JsCCollectibleFeatureManager_FeatureUtiIsFeatureActiveForExternal(featureTypeId: number): boolean;
  JsCCollectibleFeatureManager_UpdateFeatureState(featureTypeId: number, state: number): unknown;
  /** Moves the player from one loop point to another; -1 stands for where it is, and for its end. */
  JsCCollectibleFeatureManager_FeatureUtiGetActionFromAEPlayer(
    player: Handle,
    startLoopPoint: number,
    endLoopPoint: number,
    replay: boolean,
  ): Handle | null;
  JsCCollectibleFeatureManager_GetGlobalScale(sprite: Handle): Vector;
  /** The scale with which the sprite is drawn as large as a global scale says. */
  JsCCollectibleFeatureManager_GetLocalFromGlobalScale(sprite: Handle, x: number, y: number): Vector;

  JsGameUtils_GameIsTournament(): boolean;
  JsGameUtils_GameIsVertical(): boolean;
  JsGameUtils_GameGetIsAnyBonusGame(): boolean;
  JsGameUtils_IsGame(): boolean;

  JsFeatureActionsManager_Get(): Handle;
  /** Lets the engine read the feature actions in a server's answer, given as JSON text. */
  JsFeatureActionsManager_ParseServerResponse(manager: Handle, data: string, action: unknown, request: Handle): void;
}
