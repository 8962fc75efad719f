import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** Opens the engine's respin feature. */
export class CRespinStartPopup extends CPopUpGame {}
