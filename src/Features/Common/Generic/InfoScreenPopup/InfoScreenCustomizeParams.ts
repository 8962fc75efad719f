/** What follows the last page: nothing, or the first one, by a turn forward (`Carousel`) or back (`WrapAround`). */
export const InfoScreenScrollTypes = Object.freeze({
  Bounded: "bounded",
  Carousel: "carousel",
  WrapAround: "wrap-around",
} as const);

const arrow = (name: string) => ({
  aePlayerName: `ae_arrow_${name}`,
  btnName: `btn_arrow_${name}`,
  showBPName: "show",
  hideBPName: "hide",
});

/** The names in the art of an `InfoScreenPopup`. Make one, change what differs, and hand it over. */
export class InfoScreenCustomizeParams {
  closeBtnName = "btn_close";
  showBPName = "show";
  hideBPName = "hide";
  pagesParams = {
    aePagesName: "ae_pages",
    /** The animations from the first placeholder to the second one, and back. */
    forwardBPName: "forward",
    backBPName: "back",
    pagePlaceholder1: "page_ph_1",
    pagePlaceholder2: "page_ph_2",
  };
  navigationDotsParams = {
    /** The name of a layout box that holds one dot; the others are copies. */
    dboxContainerName: "navigation",
    dboxItemName: "ae_navigation_dot",
    dboxItemButtonName: "btn_dot",
    showItemBPName: "show",
    hideItemBPName: "hide",
  };
  navigationArrowsParams = { forward: arrow("forward"), back: arrow("back") };
}

export type InfoScreenPagesParams = InfoScreenCustomizeParams["pagesParams"];
export type InfoScreenDotsParams = InfoScreenCustomizeParams["navigationDotsParams"];
export type InfoScreenArrowsParams = InfoScreenCustomizeParams["navigationArrowsParams"];
export type InfoScreenArrowParams = InfoScreenArrowsParams["forward"];
