import type { CNode } from "#CorvelFramework/CNode";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import {
  GenericTabPanelLayout,
  type TabPanelLayoutParams,
  type TabPanelOptions,
} from "#Features/Common/Generic/Components/TabsPanel/GenericTabPanelLayout";

export interface TabsPanelParams extends Omit<TabPanelLayoutParams, "options"> {
  panelOptions?: Partial<TabPanelOptions>;
  /** The id of the tab that is selected at first. */
  selectedTab?: unknown;
}

/** A row of tabs of which one is selected. The screen refers to tabs by its own ids, and places the panel. */
export class GenericTabsPanel {
  readonly panel: GenericTabPanelLayout;
  /** The index of the selected tab; -1 for none. */
  selectedTab = -1;
  readonly tabsIndexesByTabId: Map<unknown, number>;
  /** Raised with the id and the index of a tab that the player selected. */
  readonly onSwitchTab: JEvent;

  constructor(
    parent: CNode,
    readonly parameters: TabsPanelParams,
  ) {
    const { resource, tabResource, tabs, panelOptions, selectedTab } = parameters;
    this.panel = new GenericTabPanelLayout({ resource, tabResource, tabs, options: panelOptions });
    this.panel.onSelectTab.AddEventListener(parent, (index) => this.selectTab(tabs[index]!.id, true));
    this.onSwitchTab = new JEvent(parent);
    this.tabsIndexesByTabId = new Map(tabs.map(({ id }, index) => [id, index]));
    if (selectedTab !== undefined) this.selectTab(selectedTab);
  }

  get resource(): CAEPlayer {
    return this.panel.resource;
  }

  get tabsCount(): number {
    return this.panel.tabs.length;
  }

  selectTab(id: unknown, emitEvent = false) {
    const index = this.tabsIndexesByTabId.get(id);
    if (index === undefined) return;
    if (this.selectedTab >= 0) this.panel.unselectTab(this.selectedTab);
    this.panel.selectTab(index);
    this.selectedTab = index;
    if (emitEvent) this.onSwitchTab.RunEvent({ id, index });
  }

  /** Enables or disables one tab or a list of them. The selected tab stays selected while it is disabled. */
  setEnableTabs(enabled: boolean, ids: unknown) {
    for (const id of Array.isArray(ids) ? ids : [ids]) {
      const index = this.tabsIndexesByTabId.get(id);
      if (index === undefined) continue;
      if (!enabled) this.panel.disableTab(index);
      else if (index === this.selectedTab) this.panel.selectTab(index);
      else this.panel.enableTab(index);
    }
  }

  disableInteraction() {
    this.panel.disableInteraction();
  }

  enableInteraction() {
    this.panel.enableInteraction();
  }
}
