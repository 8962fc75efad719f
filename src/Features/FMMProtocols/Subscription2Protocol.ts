/** The subscription, as a receiver of feature messages. */
export const SUBSCRIPTION2_FEATURE_ID = "Subscription2";

export const Subscription2ProtocolCode = Object.freeze({
  NONE: 0,
  INITIALIZED: 1,
  REQUEST_IS_READY: 2,
  RETURN_IS_READY: 3,
  WIDGET_CREATED: 10,
});
