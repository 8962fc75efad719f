import { CCasinoSceneManager } from "#CasinoSceneManager";
import { ClaimAction, type ClaimDecision } from "#Common/SkuDelegates/inboxTypes";
import type { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { engine } from "#engine";
import { CPopUpMsg } from "#PopUp/Actions/CPopUpMsg";

interface Question {
  title: string;
  message: string;
  /** One of `eMSG_TYPE`. */
  type: number;
  /** The texts of the buttons; the engine's own if there are none. */
  buttons?: [confirm: string, cancel: string];
}

export const willRestart = () => ({
  title: "ARE YOU SURE?",
  message: "This feature does not accumulate\n and activating this will restart it.",
  type: engine.eMSG_TYPE.eMT_ARE_YOU_SURE,
});

/** Asks the player whether a claim may end the running boost. A popup that closes without an answer counts as a no. */
export function askToRestart(delegate: CNode, { title, message, type, buttons = ["", ""] }: Question) {
  return new JPromise<ClaimDecision>(delegate, (resolve) => {
    const popup = new CPopUpMsg(title, message, type, engine.eMSG_PARAMS.eMP_OKCANCEL, ...buttons);
    const refuse = () => resolve({ action: ClaimAction.INTERRUPT });
    popup.SetOnConfirmHandler(delegate, () => resolve({ action: ClaimAction.REGULAR }));
    popup.SetOnCancelHandler(delegate, refuse);
    popup.SetOnDeleteHandler(delegate, refuse);
    const { State_to_Pause, eDisplayPriority_Default, POPUP_LEVEL__HI } = engine;
    CCasinoSceneManager.Get().AddPopUp(popup, State_to_Pause, eDisplayPriority_Default, POPUP_LEVEL__HI);
  });
}
