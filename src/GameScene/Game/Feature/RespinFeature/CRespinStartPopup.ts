import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** The popup with which the engine's respin feature begins. */
export class CRespinStartPopup extends CPopUpGame {}
