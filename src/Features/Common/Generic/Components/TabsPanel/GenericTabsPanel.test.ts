/*
 * Tests a row of tabs through its public calls and through simulated presses, against small art
 * declared here. `create` builds a panel, puts it in the scene and records its switch events in
 * `switches`, which starts empty for each test. The tests then compare the looks of the tabs, read
 * as state names such as `on,off,dis`, with those events, so that a change made by code can be
 * told from a choice of the player.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { TabData } from "#Features/Common/Generic/Components/TabsPanel/GenericTab";
import type { TabPanelOptions } from "#Features/Common/Generic/Components/TabsPanel/GenericTabPanelLayout";
import { GenericTabsPanel } from "#Features/Common/Generic/Components/TabsPanel/GenericTabsPanel";
import { type Art, box, button, label, layer, player } from "#headless/compositions/art";
import type { Layer } from "#headless/compositions/Layer";
import { host } from "#headless/testing";

/**
 * The text layer and the three side layers share these looks, which have to match the values of
 * `TabState`.
 */
const tabStates = { states: "on,off,dis" };
const tab: Art = {
  size: [100, 40],
  loopPoints: ["normal", "pressed", "hover"],
  parts: [
    button("btn_tab", [], { size: [100, 40] }),
    box("name", "horizontal", [
      layer("icon", [layer("ph_icon")]),
      layer("text", [label("tab_name")], tabStates),
      player("ae_notification", { loopPoints: ["hide", "show"] }),
    ]),
    layer(
      "tab_content",
      ["left", "center", "right"].map((side) => layer(side, [], { ...tabStates, state: side })),
      {
        states: "left,center,right",
      },
    ),
  ],
};
// The state of a place in the row names the number of tabs, `tab_1` to `tab_4`. Tab art is
// declared for the counts 1, 3 and 4; the test with two tabs passes a player instead of the folder
// name.
host.art({
  panel: {
    parts: [box("tab_panel", "horizontal", [layer("tab", [layer("ph_tab")], { states: "tab_1,tab_2,tab_3,tab_4" })])],
  },
  "tabs/tab_1": tab,
  "tabs/tab_3": tab,
  "tabs/tab_4": tab,
});

const parent = new CNode();
let switches: unknown[];

beforeEach(() => {
  switches = [];
});

function create(
  tabs: TabData[],
  panelOptions?: Partial<TabPanelOptions>,
  selectedTab?: unknown,
  tabResource: unknown = "tabs",
) {
  const params = { resource: "panel.xae", tabResource: tabResource as string, tabs, panelOptions, selectedTab };
  const panel = new GenericTabsPanel(parent, params);
  CCasinoSceneManager.Get().AddChild(panel.resource);
  panel.onSwitchTab.AddEventListener(parent, (tab) => switches.push(tab));
  return panel;
}

/**
 * Reads the active states from the composition behind a layer, so the check is on the art itself
 * and not on what the panel remembers.
 */
const activeIn = (layer: { proxy: any } | null) => host.behind<Layer>(layer!).composition!.activeStates.join();
const states = ({ panel }: GenericTabsPanel) => panel.tabs.map(({ state }) => state).join();
const three = [{ id: "a", label: "A" }, { id: "b", notification: true }, { id: "c" }];

describe("a panel", () => {
  // The ends of the row get the rounded sides and whatever lies between them is `center`; a single
  // tab counts as the left end.
  it.each([
    [1, "left"],
    [3, "left,center,right"],
    [4, "left,center,center,right"],
  ])("of %d rounded tabs", (count, sides) => {
    const tabs = Array.from({ length: count }, (_, id) => ({ id }));
    const panel = create(tabs, { tabOptions: { isRounded: true } });
    expect(panel.panel.tabs.map(({ tabContent }) => activeIn(tabContent)).join()).toBe(sides);
    const places = panel.resource.FirstLayer("tab_panel")!.GetDboxItems();
    expect([panel.tabsCount, ...places.map(activeIn)]).toEqual([count, ...tabs.map(() => `tab_${count}`)]);
    // Without `isRounded` even the tabs at the ends are `center`.
    expect(create(tabs).panel.tabs.every(({ side }) => side === "center")).toBe(true);
  });

  it("selects by id, and tells what the player chose", () => {
    const panel = create(three, undefined, "b");
    // The constructor selects `b` without asking for an event, so `switches` is still empty.
    expect([states(panel), switches]).toEqual(["off,on,off", []]);
    // An unknown id returns before anything changes, even with `emitEvent` set.
    panel.selectTab("nobody", true);
    host.press(panel.panel.tabs[2]!.button.button);
    // The second press hits the tab that is already selected. It is unselected, selected again and
    // told once more, hence two equal entries.
    host.press(panel.panel.tabs[2]!.button.button);
    const choice = { id: "c", index: 2 };
    expect([states(panel), switches]).toEqual(["off,off,on", [choice, choice]]);
  });

  it("disables tabs, and enables them as they were", () => {
    const panel = create(three, undefined, "a");
    // Unknown ids are skipped. `a` turns to `dis` but `selectedTab` stays 0, which is why enabling
    // it later brings back `on` while `b` goes to `off`.
    panel.setEnableTabs(false, ["a", "b", "nobody"]);
    expect([states(panel), host.press(panel.panel.tabs[1]!.button.button)]).toEqual(["dis,dis,off", false]);
    panel.setEnableTabs(true, ["a", "b"]);
    expect(states(panel)).toBe("on,off,off");
    panel.setEnableTabs(false, "a");
    // Selecting `b` calls `unselectTab` for `a`, which replaces `dis` with `off`, so `a` can be
    // pressed again at the end.
    panel.selectTab("b");
    expect(states(panel)).toBe("off,on,off");
    panel.disableInteraction();
    expect(host.press(panel.panel.tabs[0]!.button.button)).toBe(false);
    panel.enableInteraction();
    expect(host.press(panel.panel.tabs[0]!.button.button)).toBe(true);
  });
});

it("a tab shows what it is given, and its mark while it is selected", () => {
  const icon = new CSprite("icon.png");
  // The second tab has neither icon, label nor notification, so its row of parts ends up empty.
  const tabs = [{ id: 1, icon, label: "Coins", notification: true }, { id: 2 }];
  const panel = create(tabs, { tabOptions: { iconPlaceholderName: "ph_icon" } }, 1, new CAEPlayer("tabs/tab_3"));
  const [full, empty] = panel.panel.tabs;
  const items = [full!, empty!].map(({ nameLayer }) => nameLayer!.GetDboxItems().map((item) => item.GetKeyName()));
  expect(items).toEqual([["icon", "text", "ae_notification"], []]);
  expect(icon.GetParent()!.GetName()).toBe("ph_icon");
  expect([full!.resource.FirstFontLabel("tab_name")!.GetText(), activeIn(full!.labelLayer)]).toEqual(["Coins", "on"]);
  // The loop points `hide` and `show` lie at 0 and 1, so the time tells whether the mark is
  // visible: 1 while the tab is selected, 0 once tab 2 takes over.
  const mark = () => full!.notification!.GetCurrentTime();
  const seen = [mark()];
  panel.selectTab(2);
  expect([...seen, mark(), full!.isState("off")]).toEqual([1, 0, true]);
});
