import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { fillBox } from "#CorvelFramework/GraphicsLoader/DBox/fillBox";
import { JEvent } from "#CorvelFramework/JEvent";
import { engine } from "#engine";
import { GenericTab, type TabData, type TabOptions } from "#Features/Common/Generic/Components/TabsPanel/GenericTab";
import { TabPosition, TabState } from "#Features/Common/Generic/Components/TabsPanel/TabConstants";

const defaults = {
  tabPanelDboxName: "tab_panel",
  tabPlaceholderName: "ph_tab",
  /** Followed by the number of tabs, it names the file of a tab and the state of its place. */
  tabNameResourcePrefix: "tab_",
  tabLayerName: "tab",
  tabOptions: undefined as Partial<TabOptions> | undefined,
};

export type TabPanelOptions = typeof defaults;

export interface TabPanelLayoutParams {
  /** The panel, or the path of its composition. */
  resource: CAEPlayer | string;
  /** The folder of the tabs' compositions, or one tab that is copied. */
  tabResource: CAEPlayer | string;
  tabs: TabData[];
  options?: Partial<TabPanelOptions>;
}

/** Fills the row of a panel with tabs. Its operations take the index of a tab. */
export class GenericTabPanelLayout {
  readonly resource: CAEPlayer;
  readonly tabResource: CAEPlayer | string;
  readonly options: TabPanelOptions;
  readonly tabs: GenericTab[] = [];
  /** Raised with the index of a tab that the player pressed. */
  readonly onSelectTab: JEvent;

  constructor({ resource, tabResource, tabs, options }: TabPanelLayoutParams) {
    this.resource = typeof resource === "string" ? new CAEPlayer(resource) : resource;
    this.tabResource = tabResource;
    this.options = { ...defaults, ...options };
    this.onSelectTab = new JEvent(this.resource);
    const { tabPanelDboxName, tabLayerName } = this.options;
    const row = this.resource.FirstLayer(tabPanelDboxName)!;
    const createTab = (place: AELayer, index: number) =>
      this.tabs.push(this.#createTab(place, tabs[index]!, index, tabs.length));
    fillBox(row, tabs.length, createTab, tabLayerName);
  }

  selectTab(index: number) {
    this.tabs[index]!.setState(TabState.ACTIVE);
  }

  unselectTab(index: number) {
    this.tabs[index]!.setState(TabState.INACTIVE);
  }

  disableTab(index: number) {
    this.tabs[index]!.setState(TabState.DISABLED);
  }

  enableTab(index: number) {
    this.tabs[index]!.setState(TabState.INACTIVE);
  }

  disableInteraction() {
    for (const tab of this.tabs) tab.disableInteraction();
  }

  enableInteraction() {
    for (const tab of this.tabs) tab.enableInteraction();
  }

  #createTab(place: AELayer, data: TabData, index: number, count: number): GenericTab {
    const { tabNameResourcePrefix, tabPlaceholderName, tabOptions } = this.options;
    const name = `${tabNameResourcePrefix}${count}`;
    const { tabResource } = this;
    const player =
      typeof tabResource === "string" ? new CAEPlayer(`${tabResource}/${name}.xae`) : tabResource.GetCopy();
    place.ActivateState(name);
    const tab = new GenericTab(player, { data, options: tabOptions, tabPosition: positionOf(index, count), index });
    tab.onSelect.AddEventListener(this.resource, (selected) => this.onSelectTab.RunEvent(selected));
    place.FirstLayer(tabPlaceholderName)!.ChangeSource(player, engine.ETtype.ET_AEPlayer);
    return tab;
  }
}

function positionOf(index: number, count: number): TabPosition {
  if (index === 0) return TabPosition.FIRST;
  return index === count - 1 ? TabPosition.LAST : TabPosition.MIDDLE;
}
