import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import type { InboxItemsProvider } from "#Features/CustomFeatures/Inbox/main/Provider/InboxItemsProvider";
import { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";

/** Opens the inbox, and keeps what outlives its screen. */
export class InboxFeatureImpl extends CNode {
  /** The screen that was opened last. */
  private m_mainScreen: InboxMainScreen | null = null;
  private m_clubsTooltipShowed = false;

  constructor(readonly itemsProvider: InboxItemsProvider) {
    super();
    this.AddChild(itemsProvider);
    this.SetName("Inbox_Feature");
  }

  get mainScreen(): InboxMainScreen | null {
    return this.m_mainScreen;
  }

  RefreshEnvelopes() {
    this.itemsProvider.RefreshEnvelopes();
  }

  ResetFlagsToDefault() {
    this.itemsProvider.ResetFlagsToDefault();
  }

  OpenInbox(): InboxMainScreen {
    this.itemsProvider.RefreshCouponsVisibility();
    const screen = new InboxMainScreen(Inbox.GetMainScreenPath(), this, this.itemsProvider.GetInboxItems());
    this.m_mainScreen = screen;
    CCasinoSceneManager.Get().AddPopUp(screen, engine.State_to_Pause);
    screen.SetOnDeleteHandler(this, () => {
      this.m_mainScreen = null;
    });
    // The envelopes are deleted with this node, and the cards need them.
    this.SetOnDeleteHandler(screen, () => screen.Delete());
    return screen;
  }

  /** A cheat for testers: empties the inbox, unless it is open. */
  CheatClearInbox() {
    if (!this.m_mainScreen) this.itemsProvider.ClearItems();
  }

  // The tooltip of the clubs, which the player sees once

  ShouldShowClubsTooltip(): boolean {
    return !this.m_clubsTooltipShowed;
  }

  MarkClubsTooltipAsShowed() {
    this.m_clubsTooltipShowed = true;
  }
}
