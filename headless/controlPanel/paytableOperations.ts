/*
 * Forwards the engine's paytable calls to an EnginePayTable, which holds the pages and the number
 * of the one shown. Pages come from a JSON description or are added one at a time, and a page can
 * also remove itself through its link to the paytable.
 */
import type { PaytableOperations } from "#engine/paytable";
import type { World } from "../World";
import { EnginePayTable, type PayTablePage } from "./EnginePayTable";

export function paytableOperations(world: World): PaytableOperations {
  return {
    JsPayTable: () => new EnginePayTable(world),
    // The text "null" parses to null and adds no pages. Malformed text throws before any page is
    // made, and a second description adds to the existing pages.
    JsPayTableBase_ParsePayTableData: (paytable: EnginePayTable, data) => paytable.describe(JSON.parse(data)),
    JsPayTableBaseGetPages: (paytable: EnginePayTable) => paytable.pages,
    JsPayTableBaseGetResources: (paytable: EnginePayTable) => paytable.resources,
    JsPayTableBaseNextPage: (paytable: EnginePayTable) => paytable.turn(1),
    JsPayTableBasePrevPage: (paytable: EnginePayTable) => paytable.turn(-1),
    JsPayTableSetPageNumber: (paytable: EnginePayTable, idx) => paytable.goTo(idx),
    JsPayTableBaseGetPage: (paytable: EnginePayTable) => paytable.number,
    JsPayTableBaseUpdateButtons: (paytable: EnginePayTable) => paytable.updateButtons(),
    JsPayTableBaseBackToGame: (paytable: EnginePayTable) => paytable.close(),
    JsPayTableBaseGetLeftButton: (paytable: EnginePayTable) => paytable.button("btn_left"),
    JsPayTableBaseGetRightButton: (paytable: EnginePayTable) => paytable.button("btn_right"),
    JsPayTableBaseGetBackButton: (paytable: EnginePayTable) => paytable.button("btn_back"),
    JsPayTableBaseRelocationOfPages: (paytable: EnginePayTable) => paytable.spread(),
    JsPayTableBaseRestoreOfPages: (paytable: EnginePayTable) => paytable.showOnly(),
    JsPayTableBaseClearPages: (paytable: EnginePayTable) => paytable.clear(),
    JsPayTableBaseRemovePageByIndex: (paytable: EnginePayTable, index) => {
      const page = paytable.pages[index];
      // An index outside the list finds no page and changes nothing.
      if (page) paytable.remove(page);
    },
    JsPayTableAddPage: (paytable: EnginePayTable, path, scale, pos) => {
      paytable.addPage(path, scale, pos);
    },
    JsPayTableHide: (paytable: EnginePayTable) => paytable.close(),
    // Turning a page replaces this action, so one fetched before a turn is out of date afterwards.
    JsPayTableGetSlideAction: (paytable: EnginePayTable) => paytable.slide,

    JsCPTPageGetSprite: (page: PayTablePage) => page.sprite,
    JsCPTPageRemovePage: (page: PayTablePage) => page.payTable.remove(page),
  };
}
