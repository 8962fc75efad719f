import type { InboxCard, InboxGroupInterface, InboxScreenInterface } from "#Common/SkuDelegates/inboxTypes";
import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";

/** What the delegate of a card hands to its flight. */
export interface InboxShootingParams {
  inbox: InboxScreenInterface | null;
  /** The feature's widget; it takes no touches while the reward is on its way. */
  widgetView: CNode | null;
  featureNode: CNode | null;
  item?: InboxCard;
  group?: InboxGroupInterface;
  onEmitterStartedMove?: () => void;
  onEmitterFinishedMove?: () => void;
}

/** The flight of a reward that was claimed in the inbox. The delegate of its SKU runs it and deletes it at its end. */
export class InboxShooting extends CNode {
  Run(_params: InboxShootingParams): JPromise {
    return JPromise.resolve(this);
  }
}
