import type { Handle, Vector } from "./values";

/** The pages that explain a machine's symbols, pay lines and features. */
export interface PaytableOperations {
  JsPayTable(): Handle;
  /** Takes the server's description of the pages as JSON text. */
  JsPayTableBase_ParsePayTableData(paytable: Handle, data: string): void;
  JsPayTableBaseGetPages(paytable: Handle): Handle[];
  JsPayTableBaseGetResources(paytable: Handle): Handle;
  JsPayTableBaseNextPage(paytable: Handle): void;
  JsPayTableBasePrevPage(paytable: Handle): void;
  JsPayTableSetPageNumber(paytable: Handle, idx: number): void;
  /** Returns the number of the page that is shown, counted from 0. */
  JsPayTableBaseGetPage(paytable: Handle): number;
  JsPayTableBaseUpdateButtons(paytable: Handle): void;
  JsPayTableBaseBackToGame(paytable: Handle): void;
  JsPayTableBaseGetLeftButton(paytable: Handle): Handle | null;
  JsPayTableBaseGetRightButton(paytable: Handle): Handle | null;
  JsPayTableBaseGetBackButton(paytable: Handle): Handle | null;
  JsPayTableBaseRelocationOfPages(paytable: Handle): void;
  JsPayTableBaseRestoreOfPages(paytable: Handle): void;
  JsPayTableBaseClearPages(paytable: Handle): void;
  JsPayTableBaseRemovePageByIndex(paytable: Handle, index: number): void;
  JsPayTableAddPage(paytable: Handle, path: string, scale: Vector, pos: Vector): void;
  JsPayTableHide(paytable: Handle): void;
  JsPayTableGetSlideAction(paytable: Handle): Handle;

  JsCPTPageGetSprite(page: Handle): Handle;
  JsCPTPageRemovePage(page: Handle): void;
}
