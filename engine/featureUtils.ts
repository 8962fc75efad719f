import type { Handle, Vector } from "./values";

/** Small helpers of the engine for features. */
export interface FeatureUtilsOperations {
  JsFeatureUtils_CheckFeatureIsActive(type: number): boolean;
  JsFeatureUtils_IsLobby(): boolean;
  /** Calls back with the JSON text of every deep link that runs. */
  JsFeatureUtils_AddDeepleenkHandler(listener: Handle, callback: (text: string) => void): void;
  JsFeatureUtils_CWobbrinExtensionCheckAnyGiftReward(): boolean;
  JsFeatureUtils_SkeletonSetAttachment(node: Handle, slotName: string, attachmentName: string): unknown;
  /** Raises an event on the scene manager, with the request as its parameter. */
  JsFeatureUtils_SendEventNotification(eventId: number, request: Handle): void;
  JsFeatureUtils_GetActiveCdnUrl(): string;

  /** Whether a collectible feature counts as active for parts of the client outside of it. */
  JsCCollectibleFeatureManager_FeatureUtiIsFeatureActiveForExternal(featureTypeId: number): boolean;
  JsCCollectibleFeatureManager_UpdateFeatureState(featureTypeId: number, state: number): unknown;
  /** Returns an action that plays between loop points. -1 is the present time (0 with `replay`), or the art's end. */
  JsCCollectibleFeatureManager_FeatureUtiGetActionFromAEPlayer(
    player: Handle,
    startLoopPoint: number,
    endLoopPoint: number,
    replay: boolean,
  ): Handle | null;
  JsCCollectibleFeatureManager_GetGlobalScale(sprite: Handle): Vector;
  /** Returns the scale to set on the sprite, so that its global scale is `x` and `y`. */
  JsCCollectibleFeatureManager_GetLocalFromGlobalScale(sprite: Handle, x: number, y: number): Vector;

  JsGameUtils_GameIsTournament(): boolean;
  JsGameUtils_GameIsVertical(): boolean;
  JsGameUtils_GameGetIsAnyBonusGame(): boolean;
  JsGameUtils_IsGame(): boolean;

  JsFeatureActionsManager_Get(): Handle;
  /** Lets the engine read the feature actions in a server's answer, given as JSON text. */
  JsFeatureActionsManager_ParseServerResponse(manager: Handle, data: string, action: unknown, request: Handle): void;
}
