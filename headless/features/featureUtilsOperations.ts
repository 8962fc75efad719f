/*
 * Answers the questions that features ask about the application, such as which features are
 * active, whether the lobby or a slot machine is open, and how far a sprite is scaled. The calls
 * keep no state of their own: they read and change services of the world that is passed in, or the
 * objects given as arguments. `ActiveFeatures` is looked up once, when the table is built, while
 * the other services are looked up anew on each call.
 */
import type { Vector } from "#engine";
import type { FeatureUtilsOperations } from "#engine/featureUtils";
import { SequenceAction } from "../actions/basicActions";
import { CollectibleFeatures } from "../collectibles/CollectibleFeatures";
import type { Player } from "../compositions/Player";
import { RewindAction } from "../compositions/RewindAction";
import type { Skeleton } from "../compositions/specialLayers";
import { Environment } from "../environment/Environment";
import { MainScreen } from "../lobby/MainScreen";
import type { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import { EngineSprite } from "../scene/EngineSprite";
import { SlotMachines } from "../slot/SlotMachines";
import type { World } from "../World";
import { ActiveFeatures } from "./ActiveFeatures";
import { DeepLinks } from "./DeepLinks";
import { FeatureActions } from "./FeatureActions";

export function featureUtilsOperations(world: World): FeatureUtilsOperations {
  const features = world.get(ActiveFeatures);
  const machines = () => world.get(SlotMachines);

  return {
    JsFeatureUtils_CheckFeatureIsActive: (type) => features.types.has(type),
    // A lobby alone is not enough: while a game is open the answer is false, even if the main
    // screen still holds a lobby.
    JsFeatureUtils_IsLobby: () => world.get(MainScreen).lobby !== null && !machines().game,
    JsFeatureUtils_AddDeepleenkHandler: (listener: EngineObject, callback) =>
      world.get(DeepLinks).onRun.add(listener, callback),
    JsFeatureUtils_CWobbrinExtensionCheckAnyGiftReward: () => features.hasFriendsGift,
    JsFeatureUtils_SkeletonSetAttachment: (skeleton: Skeleton, slotName, attachmentName) => {
      skeleton.attachments[slotName] = attachmentName;
    },
    JsFeatureUtils_SendEventNotification: (eventId, request: EngineNode) => world.root.raise(eventId, request),
    JsFeatureUtils_GetActiveCdnUrl: () => world.get(Environment).contentServer,

    JsCCollectibleFeatureManager_FeatureUtiIsFeatureActiveForExternal: (featureTypeId) =>
      world.get(CollectibleFeatures).isActiveForExternal(featureTypeId),
    JsCCollectibleFeatureManager_UpdateFeatureState: (featureTypeId, state) =>
      features.states.set(featureTypeId, state),
    // Cuts the part from the start of one timeline point to the end of another and wraps it as an
    // action. Without a composition, or with an index past the last point, the result is null.
    JsCCollectibleFeatureManager_FeatureUtiGetActionFromAEPlayer: (player: Player, start, end, replay) => {
      const { points, duration } = player.timeline;
      if (!player.composition || start >= points.length || end >= points.length) return null;
      // A negative index finds no point. With three points, -1 as `start` and 1 as `end`, a replay
      // runs from 0 to the end of the second point; without `replay`, `from` stays undefined. A
      // negative `end` means the whole duration.
      const from = points[start]?.start ?? (replay ? 0 : undefined);
      const to = points[end]?.end ?? duration;
      return new SequenceAction(world, [new RewindAction(world, player, { from, to }, 0)]);
    },
    JsCCollectibleFeatureManager_GetGlobalScale: (sprite: EngineSprite) => globalScale(sprite),
    JsCCollectibleFeatureManager_GetLocalFromGlobalScale: (sprite: EngineSprite, x, y) => {
      // The sprite's own scale is left out, since it is what the caller is about to set. Under a
      // parent with a global scale of 2, a wanted global scale of 1 gives 0.5.
      const [scaleX, scaleY] = globalScale(sprite.parent);
      return [x / scaleX, y / scaleY];
    },

    JsGameUtils_GameIsTournament: () => machines().game?.machine.isTournament ?? false,
    JsGameUtils_GameIsVertical: () => machines().game?.isVertical ?? false,
    JsGameUtils_GameGetIsAnyBonusGame: () => Boolean(machines().scene?.bonusGame),
    JsGameUtils_IsGame: () => machines().game !== null,

    JsFeatureActionsManager_Get: () => world.get(FeatureActions),
    JsFeatureActionsManager_ParseServerResponse: (manager: FeatureActions, data, action, request: EngineObject) =>
      manager.received.push({ data: JSON.parse(data), action, request }),
  };
}

/**
 * Multiplies the scales from the node up to the root, so 0.5 inside 3 gives 1.5. Nodes that are
 * not sprites add no factor, but the walk goes on through them. Null gives [1, 1].
 */
function globalScale(from: EngineNode | null): Vector {
  let [x, y] = [1, 1];
  for (let node = from; node; node = node.parent) {
    if (node instanceof EngineSprite) [x, y] = [x * node.scale[0], y * node.scale[1]];
  }
  return [x, y];
}
