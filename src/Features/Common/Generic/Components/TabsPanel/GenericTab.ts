/*
 * Builds one tab from its description and switches its look between states. The constructor fills
 * the row with the name before it sets the inactive state, since `setState` works on the label and
 * the mark that the filling finds. A press changes no state by itself: it goes from the button
 * through `onSelect`, with the tab's index, to the owner, which may answer with `setState`.
 */
import type { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { GenericButton } from "#Features/Common/Generic/Components/GenericButton";
import { TabPosition, TabSide, TabState } from "#Features/Common/Generic/Components/TabsPanel/TabConstants";

/** How a screen describes one of its tabs. */
export interface TabData {
  /** Identifies the tab for the screen. */
  id?: unknown;
  icon?: CNode | null;
  /**
   * An empty text counts as none, and its place is deleted.
   */
  label?: string;
  /** Whether the tab carries a notification mark. */
  notification?: boolean;
}

const defaults = {
  contentLayerName: "tab_content",
  buttonName: "btn_tab",
  /** Whether the first and the last tab look different. */
  isRounded: false,
  dboxLayerName: "name",
  iconLayerName: "icon",
  /** The name of the icon's place in its layer; without it, no icon is shown. */
  iconPlaceholderName: undefined as string | undefined,
  textLayerName: "text",
  textFontLabelName: "tab_name",
  notificationLayerName: "ae_notification",
  notificationShowBPName: "show",
  notificationHideBPName: "hide",
};

export type TabOptions = typeof defaults;

interface TabParams {
  data: TabData;
  options?: Partial<TabOptions>;
  tabPosition: TabPosition;
  index: number;
}

const sides = {
  [TabPosition.FIRST]: TabSide.LEFT,
  [TabPosition.MIDDLE]: TabSide.CENTER,
  [TabPosition.LAST]: TabSide.RIGHT,
};

/** One tab of a panel. */
export class GenericTab {
  readonly options: TabOptions;
  readonly data: TabData;
  readonly index: number;
  readonly side: TabSide;
  state: TabState = TabState.INACTIVE;
  readonly tabContent: AELayer | null;
  nameLayer: AELayer | null;
  labelLayer: AELayer | null = null;
  /**
   * Stays null without a mark, or when the art has no layer for it; `setState` then skips it.
   */
  notification: CAEPlayer | null = null;
  readonly button: GenericButton;
  /** Raised with the index of the tab when it is pressed. */
  readonly onSelect: JEvent;

  constructor(
    readonly resource: CAEPlayer,
    { data, options, tabPosition, index }: TabParams,
  ) {
    this.options = { ...defaults, ...options };
    this.data = data;
    this.index = index;
    // Without `isRounded`, even the first and the last tab take the look of the middle.
    this.side = this.options.isRounded ? sides[tabPosition] : TabSide.CENTER;
    this.tabContent = resource.FirstLayer(this.options.contentLayerName);
    this.onSelect = new JEvent(resource);
    this.button = new GenericButton(resource, { button: this.options.buttonName, player: resource });
    this.button.onPress.AddEventListener(resource, () => this.onSelect.RunEvent(this.index));
    this.nameLayer = resource.FirstLayer(this.options.dboxLayerName);
    if (this.nameLayer) this.#fillName(this.nameLayer);
    this.setState(TabState.INACTIVE);
  }

  isState(state: TabState): boolean {
    return this.state === state;
  }

  setState(state: TabState) {
    this.state = state;
    const isEnabled = state !== TabState.DISABLED;
    // Skips the call when nothing changes: going from inactive to active leaves the button alone.
    if (this.button.isEnable !== isEnabled) this.button.setEnable(isEnabled);
    this.labelLayer?.ActivateState(state);
    const { notificationShowBPName, notificationHideBPName } = this.options;
    const isActive = state === TabState.ACTIVE;
    if (isEnabled) {
      // A disabled tab leaves its mark at the loop point where it was.
      this.notification?.SetLoopPointByName(isActive ? notificationShowBPName : notificationHideBPName, true);
    }
    this.tabContent?.ActivateState(this.side);
    // The states are nested: the side picks a layer of the same name, and within that layer the
    // state picks the look.
    this.tabContent?.FirstLayer(this.side)?.ActivateState(state);
  }

  disableInteraction() {
    // Touches the button only: `state` and the label stay as they are. A later `setState` with a
    // state other than disabled switches the button on again.
    this.button.setEnable(false);
  }

  enableInteraction() {
    this.button.setEnable(true);
  }

  /** Shows the icon, the label and the mark that the tab has, and deletes the places of those that it lacks. */
  #fillName(row: AELayer) {
    const { icon, label, notification } = this.data;
    const { iconLayerName, textLayerName, textFontLabelName, notificationLayerName } = this.options;
    if (icon) this.#placeIcon(row, icon);
    else row.DeleteDboxItem(iconLayerName);

    if (label) {
      this.labelLayer = row.FirstLayer(textLayerName);
      // Fills each label of that name in the whole tab, not just the first one in the row.
      for (const text of this.resource.FindFontLabels(textFontLabelName)) text.SetText(label);
    } else {
      row.DeleteDboxItem(textLayerName);
    }

    if (notification) {
      const mark = row.FirstLayer(notificationLayerName);
      this.notification = mark && AELayerSource.GetAEPlayer(mark);
    } else {
      row.DeleteDboxItem(notificationLayerName);
    }

    // Comes last, so that the row closes up around the places deleted above.
    row.DboxAlignment();
  }

  #placeIcon(row: AELayer, icon: CNode) {
    const { iconLayerName, iconPlaceholderName } = this.options;
    // Without a placeholder name the icon is not added, yet its layer stays in the row.
    if (iconPlaceholderName) row.FirstLayer(iconLayerName)?.FirstLayer(iconPlaceholderName)?.AddChild(icon);
  }
}
