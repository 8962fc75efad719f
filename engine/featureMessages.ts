/** The receivers of feature messages that live inside the engine. */
export interface FeatureMessageOperations {
  /** Returns whether the receiver has dealt with the message. */
  JsFeatureMessageManagerCppTryDispatch(featureId: string, messageText: string, senderId: string): boolean;
  JsFeatureMessageManagerCppTryRemoveHandler(featureId: string): void;
}
