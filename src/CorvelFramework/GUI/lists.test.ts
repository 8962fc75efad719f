/*
 * Checks the scrolling lists and the progress bar. The list tests read positions back to see order
 * and scrolling, with cells 100 high so that the sums stay easy. The bar test follows one track of
 * a composition, where progress is a share of the track's duration. Calls with missing sprites or
 * elements are expected to log and change nothing.
 */
import { describe, expect, it } from "vitest";
import { CSprite } from "#CorvelFramework/CSprite";
import { CGroupList, CGroupObject } from "#CorvelFramework/GUI/CGroupList";
import { CListNew } from "#CorvelFramework/GUI/CList";
import { CProgressBar } from "#CorvelFramework/GUI/CProgressBar";
import { player } from "#headless/compositions/art";
import { host } from "#headless/testing";

const cell = (height = 100) => new CSprite().SetSize([200, height]);

it("a list keeps its elements in order and brings one to the middle", () => {
  const list = new CListNew(200, 300);
  const [a, b, c] = [cell(), cell(), cell()];
  // The flag true puts an element first, so b, then a at the front, then c at index 2 give the
  // order a, b, c.
  list.AddElement(b, false);
  list.AddElement(a, true);
  list.InsertElement(c, 2);
  expect([a, b, c].map((element) => element.GetPosition())).toEqual([
    [0, 100],
    [0, 0],
    [0, -100],
  ]);
  // c sits at -100, so the holder has to move up by 100 to bring it to the middle.
  list.SetElementToCenter(2, 0);
  expect(list.GetObjectsHolder().GetPosition()).toEqual([0, 100]);
  list.FastRemoveElement(a);
  // Deleting an element directly also takes it out of the list: only c, 100 high, is left.
  b.Delete();
  expect([list.GetElementsAmount(), list.GetTotalListHeight()]).toEqual([1, 100]);
  list.SetSettings({ bounce: true });
  expect(list.GetSettings()).toEqual({ bounce: true });
});

describe("a group list", () => {
  it("scrolls to an element and tells the end", () => {
    const list = new CGroupList(200, 300);
    const groups = [1, 2, 3, 4].map(() => new CGroupObject(cell()));
    groups[0]!.SetIndent(20);
    for (const group of groups) list.AddElement(group);
    let ends = 0;
    list.SetOnAutoScrollEndHandler(list, () => ends++);
    list.SetAutoScrollSpeed(100);
    list.ScrollToElement(groups[3], false);
    // At a speed of 100 the way is longer than one second but done within three, and the end is
    // told once.
    host.advance(1);
    expect(ends).toBe(0);
    host.advance(2);
    expect(ends).toBe(1);
    expect(groups[3]!.GetPositionScreen()).toEqual([0, 0]);
  });

  it("logs what is missing and does nothing", () => {
    new CGroupList(200, 300).ScrollToElement(null, true);
    const group = new CGroupObject(cell());
    const plate = cell();
    group.SetMainPlates(plate, null);
    // With both plates missing only the top one is logged, as the check stops there.
    group.SetMainPlates(null, null);
    group.SetTopPlate(null);
    group.SetBottomPlate(undefined);
    expect(host.log.slice(-5)).toEqual([
      "CGroupList::ScrollToElement element is null",
      "CGroupObject::SetMainPlates bottom CSprite is null",
      "CGroupObject::SetMainPlates top CSprite is null",
      "CGroupObject::SetTopPlate top CSprite is null",
      "CGroupObject::SetBottomPlate bottom CSprite is null",
    ]);
    // The call with one good plate failed as a whole, so that plate wasn't attached either.
    expect(plate.GetParent()).toBeNull();
  });
});

it("a progress bar runs its tracks and tells of them", () => {
  host.art({ "bar.xae": { parts: [player("xp", { duration: 4 })] } });
  expect(new CProgressBar().GetPlayer()).toBeNull();
  const bar = new CProgressBar("bar.xae").SetCurrentProgress("xp", 20).SetTotalProgress("xp", 100);
  // 20 of 100 is a fifth of the 4-second track, hence 0.8.
  expect(bar.GetPlayer()!.FirstAEPlayer("xp")!.GetCurrentTime()).toBe(0.8);
  const calls: string[] = [];
  bar.SetOnStartStartHanlder("xp", bar, () => calls.push("start"));
  bar.SetOnFinishHanlder("xp", bar, () => calls.push("finish"));
  bar.SetOnAchieveHanlder("xp", bar, () => calls.push("achieve"));
  bar.SetOnFinishHanlder("other", bar, () => expect.unreachable());
  bar.SwitchProgressTo("xp", 60, 1);
  host.advance(0.5);
  // Halfway through the switch from 20 to 60.
  expect(bar.GetCurrentProgress("xp")).toBeCloseTo(40);
  host.advance(1);
  // 60 + 40 reaches the total, so this change also brings "achieve", after its own "finish".
  bar.AddProgress("xp", 40);
  host.frame();
  expect([bar.GetCurrentProgress("xp"), bar.GetTimelineDuration("xp")]).toEqual([100, 4]);
  expect(calls).toEqual(["start", "finish", "start", "finish", "achieve"]);
});
