import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CNode } from "#CorvelFramework/CNode";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { attempt } from "#CorvelFramework/Utils/attempt";
import type { CCollectibleAction } from "#Features/Collectibles/CCollectibleAction";
import type { CollectibleCommandManager } from "#Features/Collectibles/CollectibleCommandManager";
import type { CommandResponseData } from "#Features/Collectibles/CommandResponseData";

/** Logged when a handler throws. The command goes on, and so do others that wait for the same action. */
export const COMPLAINT = "A handler of a command failed";

/**
 * A command to the server of a collectible feature. Its effect comes back as a server action of the given type. The
 * command is complete with the response; if that announces the action, and a handler waits for it, with both. Set the
 * handlers first, then hand the command to `AddCommand` of the feature, which owns it from there on.
 */
export class CollectibleCommand extends CNode {
  m_OnResponseReceived: ((responseData: CommandResponseData) => void) | null = null;
  m_OnActionReceived: ((action: CCollectibleAction) => void) | null = null;
  m_OnComplete: ((responseData: CommandResponseData | null, action: CCollectibleAction | null) => void) | null = null;
  m_OnLongWaitEvent: (() => void) | null = null;
  m_responseReceived = false;
  m_actionProcessed = false;
  m_waitAction: CActionSequence | null = null;
  m_responseData: CommandResponseData | null = null;
  m_action: CCollectibleAction | null = null;

  /** After `m_longWaitTime` seconds without a response the long-wait handler is called; -1 for never. */
  constructor(
    readonly m_command: string,
    readonly m_actionType: string | number,
    readonly m_longWaitTime = -1,
    readonly m_body: unknown = null,
  ) {
    super();
    this.SetName(`CollectibleCommand_${m_command}_${m_actionType}`);
  }

  SetOnResponseReceivedHandler(handler: CollectibleCommand["m_OnResponseReceived"]) {
    this.m_OnResponseReceived = handler;
  }

  /** Only with this handler the command waits for its action. */
  SetOnActionReceivedHandler(handler: CollectibleCommand["m_OnActionReceived"]) {
    this.m_OnActionReceived = handler;
  }

  /** The action is null when none came. */
  SetOnCompleteHandler(handler: CollectibleCommand["m_OnComplete"]) {
    this.m_OnComplete = handler;
  }

  SetOnLongWaitEventHandler(handler: CollectibleCommand["m_OnLongWaitEvent"]) {
    this.m_OnLongWaitEvent = handler;
  }

  GetActionType(): string | number {
    return this.m_actionType;
  }

  GetCommandName(): string {
    return this.m_command;
  }

  // For the manager

  Internal_Send(manager: CollectibleCommandManager) {
    manager.GetFeature().MakeCommandRequest(this.m_command, this.m_body, (responseData) => {
      this.#respond(responseData);
      manager.ResponseReceived(this);
    });
    if (this.m_longWaitTime > 0) this.#startLongWait();
  }

  Internal_ActionReceived(action: CCollectibleAction) {
    this.m_action = action;
    attempt(COMPLAINT, () => this.m_OnActionReceived?.(action));
    this.Internal_SetActionProcessed();
  }

  Internal_GetResponseReceived(): boolean {
    return this.m_responseReceived;
  }

  Internal_GetActionProcessed(): boolean {
    return this.m_actionProcessed;
  }

  Internal_SetResponseReceived() {
    this.m_responseReceived = true;
  }

  Internal_SetActionProcessed() {
    this.m_actionProcessed = true;
  }

  #respond(responseData: CommandResponseData) {
    this.m_responseData = responseData;
    if (!this.#isActionAnnounced(responseData)) this.Internal_SetActionProcessed();
    this.m_waitAction?.Delete();
    attempt(COMPLAINT, () => this.m_OnResponseReceived?.(responseData));
  }

  #isActionAnnounced(responseData: CommandResponseData): boolean {
    const { gotResponse, foundActions, errorInActions } = responseData;
    if (!this.m_OnActionReceived || !gotResponse || !foundActions) return false;
    const isWrong = errorInActions && responseData.HasActionWithError(this.m_actionType);
    return responseData.HasCorrectAction(this.m_actionType) && !isWrong;
  }

  #startLongWait() {
    this.m_waitAction = ACTION_WAIT_AND_RUN_EVENT(this.m_longWaitTime, this, () => this.m_OnLongWaitEvent?.());
    this.m_waitAction.SetOnDeleteHandler(this, () => {
      this.m_waitAction = null;
    });
    // Runs the wait on the scene manager: an engine may run actions only in a scene, and the command is in none.
    CCasinoSceneManager.Get().AddAction(this.m_waitAction);
  }
}
