type Upgrade = CKivSubscriptionMessage["upgrade"];

/** The engine's report of a change; missing fields keep their defaults. */
export type SubscriptionRecord = Partial<
  Omit<CKivSubscriptionMessage, "deserialize" | "upgrade"> & { upgrade: Partial<Upgrade> | null }
>;

/** The player's subscription at the moment of a change. */
export class CKivSubscriptionMessage {
  isAvailable = false;
  isSubscribed = false;
  isTrial = false;
  /** The `requestId` that `StartPurchase` got for the purchase that caused the change. */
  requestID = "";
  owningNewSubscriptionPlan = false;
  upgrade = { state: "", endAtTsMs: 0, targetStore: "" };
  status = "";
  merchantType = "";

  constructor(input: SubscriptionRecord) {
    this.deserialize(input);
  }

  /** Takes over what `input` has, except the `requestID`, which `Subscribe` of the service sets. */
  deserialize(input: SubscriptionRecord) {
    this.isAvailable = input.isAvailable ?? this.isAvailable;
    this.isSubscribed = input.isSubscribed ?? this.isSubscribed;
    this.isTrial = input.isTrial ?? this.isTrial;
    this.owningNewSubscriptionPlan = input.owningNewSubscriptionPlan ?? this.owningNewSubscriptionPlan;
    this.upgrade.state = input.upgrade?.state ?? this.upgrade.state;
    this.upgrade.endAtTsMs = input.upgrade?.endAtTsMs ?? this.upgrade.endAtTsMs;
    this.upgrade.targetStore = input.upgrade?.targetStore ?? this.upgrade.targetStore;
    this.status = input.status ?? this.status;
    this.merchantType = input.merchantType ?? this.merchantType;
  }
}
