import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { wrapAll } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { PaytableCalls } from "#engine/client";
import { CPTPage } from "#GameScene/Game/ControlPanel/CPTPage";

/**
 * A paytable that the engine made. The engine calls `NextPage`, `PrevPage` and `BackToGame` when its buttons are
 * pressed, and `UpdateButtons` when another page shows; an override calls the base first and then changes buttons of
 * its own.
 */
export class CPayTableBase extends CSprite implements PaytableCalls {
  /** With `isRegistered`, the engine calls this object from now on, in place of any that a game has registered. */
  constructor(arg: CProxy | null = null, isRegistered = true) {
    if (!isInstance(arg, CProxy)) throw new Error("Can't create CPayTableBase with incompatible arguments");
    super(arg);
    if (isRegistered) this.SetJsObject();
  }

  /** Hands the server's description of the pages to the engine as it is. */
  ParsePayTableData(data: unknown) {
    engine.JsPayTableBase_ParsePayTableData(this.engineHandle, JSON.stringify(data));
  }

  GetResources(): CGraphicsLoader {
    return new CGraphicsLoader(new CProxy(engine.JsPayTableBaseGetResources(this.engineHandle)));
  }

  // Turning pages

  /** The number of the page shown, counted from 0. */
  get m_Page(): number {
    return engine.JsPayTableBaseGetPage(this.engineHandle);
  }

  SetPageNumber(idx: number) {
    engine.JsPayTableSetPageNumber(this.engineHandle, idx);
  }

  NextPage() {
    engine.JsPayTableBaseNextPage(this.engineHandle);
  }

  PrevPage() {
    engine.JsPayTableBasePrevPage(this.engineHandle);
  }

  BackToGame() {
    engine.JsPayTableBaseBackToGame(this.engineHandle);
  }

  UpdateButtons() {
    engine.JsPayTableBaseUpdateButtons(this.engineHandle);
  }

  get m_leftBut(): CButton {
    return new CButton(new CProxy(engine.JsPayTableBaseGetLeftButton(this.engineHandle)));
  }

  get m_rightBut(): CButton {
    return new CButton(new CProxy(engine.JsPayTableBaseGetRightButton(this.engineHandle)));
  }

  get m_backToGameBut(): CButton {
    return new CButton(new CProxy(engine.JsPayTableBaseGetBackButton(this.engineHandle)));
  }

  // The list of pages

  GetPages(): CPTPage[] {
    return wrapAll(CPTPage, engine.JsPayTableBaseGetPages(this.engineHandle));
  }

  RelocationOfPages() {
    engine.JsPayTableBaseRelocationOfPages(this.engineHandle);
  }

  RestoreOfPages() {
    engine.JsPayTableBaseRestoreOfPages(this.engineHandle);
  }

  ClearPages() {
    engine.JsPayTableBaseClearPages(this.engineHandle);
  }

  RemovePageByIndex(index: number) {
    engine.JsPayTableBaseRemovePageByIndex(this.engineHandle, index);
  }
}
