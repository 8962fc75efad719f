/*
 * Lets the client's message manager reach the receivers that the engine registered, through the
 * same live map, so later registrations count too.
 */
import type { FeatureMessageOperations } from "#engine/featureMessages";
import type { World } from "../World";
import { FeatureReceivers } from "./FeatureReceivers";

export function featureMessageOperations(world: World): FeatureMessageOperations {
  const { receivers } = world.get(FeatureReceivers);

  return {
    // Returns false for an unknown id, as for a refused message.
    JsFeatureMessageManagerCppTryDispatch: (featureId, text, senderId) =>
      receivers.get(featureId)?.(text, senderId) ?? false,
    JsFeatureMessageManagerCppTryRemoveHandler: (featureId) => receivers.delete(featureId),
  };
}
