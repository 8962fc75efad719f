import { CNode } from "#CorvelFramework/CNode";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { CCollectibleAction } from "#Features/Collectibles/CCollectibleAction";
import type { CCollectibleFeature } from "#Features/Collectibles/CCollectibleFeature";
import { COMPLAINT, type CollectibleCommand } from "#Features/Collectibles/CollectibleCommand";

/** The commands of one collectible feature that are under way. Hands them the server actions that they wait for. */
export class CollectibleCommandManager extends CNode {
  m_commands: CollectibleCommand[] = [];

  constructor(readonly m_feature: CCollectibleFeature) {
    super();
    this.SetName(`CollectibleCommandManager_${m_feature.GetFeatureTypeId()}_${m_feature.GetFeatureStructureId()}`);
  }

  GetFeature(): CCollectibleFeature {
    return this.m_feature;
  }

  AddCommand(command: CollectibleCommand) {
    this.m_commands.push(command);
    this.AddChild(command);
    command.Internal_Send(this);
  }

  ResponseReceived(command: CollectibleCommand) {
    command.Internal_SetResponseReceived();
    this.CheckDeleteCommand(command);
  }

  /** Hands an action to the commands of its type, even if their response isn't there yet. */
  OnActionReceived(action: CCollectibleAction) {
    const type = action.GetType();
    const receivers = this.m_commands.filter((command) => command.GetActionType() === type);
    for (const command of receivers) command.Internal_ActionReceived(action);
    for (const command of receivers) this.CheckDeleteCommand(command);
  }

  /** Ends a command that has its response, and its action if it waits for one. */
  CheckDeleteCommand(command: CollectibleCommand) {
    if (!command.Internal_GetResponseReceived() || !command.Internal_GetActionProcessed()) return;
    // Cleared first: `m_OnComplete` may ask for further actions, for which `CheckDeleteCommand` is called again.
    const complete = command.m_OnComplete;
    command.m_OnComplete = null;
    attempt(COMPLAINT, () => complete?.(command.m_responseData, command.m_action));
    if (!this.m_commands.includes(command)) return;
    command.m_responseData = null;
    command.m_action = null;
    SAFE_DELETE_NODE(command);
    this.m_commands = this.m_commands.filter((other) => other !== command);
  }
}
