/*
 * Checks a paytable as the player meets it: opened from the control panel, turned page by page and
 * closed again. `Game` builds it from data plus one added page, and the tests work on that very
 * object, so presses handled by the engine show up in its log. Later tests cover removing pages,
 * handing data to the engine, wrapping, and the slide animations that come as XML files.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CProxy } from "#CorvelFramework/CProxy";
import { CFile } from "#CorvelFramework/File/CFile";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { CPayTable } from "#GameScene/Game/ControlPanel/CPayTable";
import { CPayTableBase } from "#GameScene/Game/ControlPanel/CPayTableBase";
import { controlPanelArt } from "#headless/art/controlPanel";
import { paytableArt } from "#headless/art/paytable";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

/** Logs the page number after each call of `NextPage`. */
class OwnPayTable extends CPayTable {
  log: number[] = [];

  override NextPage() {
    // The base turns the page first, so the log holds the page arrived at; on the last page that
    // number simply repeats.
    super.NextPage();
    this.log.push(this.m_Page);
  }
}

class Game extends CGame {
  override CreatePayTable() {
    const paytable = new OwnPayTable();
    paytable.ParsePayTableData({ pages: [{ title: "Symbols" }, { title: "Lines" }] });
    // Comes after the two pages from the data and so gets index 2.
    paytable.AddPage("Data/album.xae", [1, 1], [10, 0]);
    return paytable;
  }
}
CGame.RegisterGameEngine(1, Game);

const machines = host.get(SlotMachines);
let paytable: OwnPayTable;

beforeEach(() => {
  host.art({ ...controlPanelArt, ...paytableArt });
  machines.open();
  host.advance(0.5);
  // Takes the object that `CreatePayTable` returned and not a new wrapper, which would have no
  // log.
  paytable = machines.game!.payTable!.client.active as OwnPayTable;
});
afterEach(() => machines.close());

/**
 * Indexes of the visible pages; during a slide there are two.
 */
const shownPages = () => paytable.GetPages().flatMap(({ m_page }, index) => (m_page.GetVisible(false) ? [index] : []));
const isOpen = () => CGame.Get()!.GetIsGameInfoOpened();

it("opens from the control panel and leads back to the game", () => {
  const panel = CGame.Get()!.GetControlPanel()!;
  expect(isOpen()).toBe(false);
  host.press(panel.GetInfoButton());
  host.advance(1);
  expect([isOpen(), shownPages()]).toEqual([true, [0]]);
  host.press(paytable.m_backToGameBut);
  // A turn requested while the paytable is closing must not keep it open.
  paytable.NextPage();
  host.advance(1);
  expect(isOpen()).toBe(false);
});

describe("turning pages", () => {
  beforeEach(() => {
    CGame.Get()!.GetControlPanel()!.OnPayTablePressed();
    host.advance(1);
  });

  it("goes through the game's own steps, whoever looks at it, and ends with the last page", () => {
    // Reading `m_PayTable` makes a second wrapper. The presses below must still run `NextPage` of
    // the game's own object.
    expect(CGame.Get()!.GetControlPanel()!.m_PayTable?.GetPages()).toHaveLength(3);
    const { m_leftBut: left, m_rightBut: right } = paytable;
    // Page 0 has nothing to its left. Two presses lead from 0 over 1 to 2, where the right button
    // refuses the third.
    expect([left.GetEnabled(), host.press(right), host.press(right), host.press(right)]).toEqual([
      false,
      true,
      true,
      false,
    ]);
    paytable.NextPage();
    expect(paytable.log).toEqual([1, 2, 2]);
    host.press(left);
    expect(paytable.m_Page).toBe(1);
  });

  it("slides the next page in while the last one still shows", () => {
    const [, next] = paytable.GetPages();
    paytable.NextPage();
    // The slide is played at 1.5 times its speed: 0.6167 / 1.5 is about 0.41 seconds, so the 0.5
    // below are enough to finish it.
    expect(paytable.m_slideAction.GetDurationTime()).toBeCloseTo(0.6167 / 1.5);
    expect([shownPages(), next!.m_page.GetPosition()]).toEqual([
      [0, 1],
      [960, 0],
    ]);
    host.advance(0.5);
    expect([shownPages(), next!.m_page.GetPosition()]).toEqual([[1], [0, 0]]);
  });
});

it("keeps the page shown when another one goes", () => {
  paytable.SetPageNumber(2);
  paytable.GetPages()[0]!.RemovePage();
  // The same page is still shown; with page 0 gone, its index fell from 2 to 1.
  expect([paytable.m_Page, shownPages()]).toEqual([1, [1]]);
  // Now the shown page itself goes, and the one left over takes its place at index 0.
  paytable.RemovePageByIndex(1);
  expect([paytable.m_Page, shownPages()]).toEqual([0, [0]]);
  paytable.ClearPages();
  expect(paytable.GetPages()).toEqual([]);
});

it("hands the server's data on as it is", () => {
  const handed = host.record("JsPayTableBase_ParsePayTableData");
  paytable.ParsePayTableData(null);
  paytable.ParsePayTableData({ other: [1] });
  // The engine receives JSON text, so even null arrives as a string.
  expect(handed.map(([, text]) => text)).toEqual(["null", '{"other":[1]}']);
});

it("wraps what the engine has made, and nothing else", () => {
  expect(new CPayTableBase(new CProxy(engine.JsPayTable())).GetPages()).toEqual([]);
  expect(() => new CPayTableBase()).toThrow("Can't create CPayTableBase with incompatible arguments");
});

it("brings a slide for every screen", () => {
  const folder = "Data/Graphics/Game/PayTable/animations";
  const slide = (name: string) => {
    const text = new CFile(`${folder}/${name}.xml`).Read();
    // Reduces each key of the animation to "time: place", so that a whole slide fits in one
    // string.
    return [...text.matchAll(/<key time="(.*?)" value="(.*?)"/g)]
      .map(([, time, place]) => `${time}: ${place}`)
      .join("; ");
  };
  const screens = ["ipad", "iphone", "ver_ipad", "ver_iphone"];
  // Four screens with four ways each give 16 slides, in the order of the list below.
  const slides = screens.flatMap((screen) => ["left", "right", "up", "down"].map((way) => slide(`${screen}_${way}`)));
  // Keys before time 0, which only some of the vertical slides have.
  const before = "-1: 0,-739; -0.3939: 0,-8.6; ";
  expect(slides).toEqual([
    "0: 1024,0; 0.596: 0,0",
    "0: -1024,0; 0.596: 0,0",
    `${before}0: 0,-768; 0.596: 0,-1`,
    `${before}0: 0,0; 0.596: 0,-768`,
    "0: 960,0; 0.596: 0,0",
    "0: -960,0; 0.596: 0,0",
    "0: 0,-640; 0.596: 0,-1",
    "0: 0,0; 0.596: 0,-640",
    "0: 768,0; 0.596: 0,0",
    "0: -768,0; 0.596: 0,0",
    "0: 0,-1024; 0.596: 0,0",
    "0: 0,0; 0.596: 0,-1024",
    "0: 640,0; 0.596: 0,0",
    "0: -640,0; 0.596: 0,0",
    "0: 0,-1024; 0.596: 0,0",
    "0: 0,0; 0.596: 0,-1024",
  ]);
  expect(slide("near_square_ipad_down")).toBe(`${before}0: 0,0; 0.596: 0,-1062`);
});
