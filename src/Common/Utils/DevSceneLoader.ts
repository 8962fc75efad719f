import { CSprite } from "#CorvelFramework/CSprite";
import { CPopUp } from "#PopUp/CPopUp";

/** A black screen under the scenes that developers try out. */
export class DevSceneLoader extends CPopUp {
  constructor() {
    super();
    this.AddChild(new CSprite().SetColor([0, 0, 0, 1]).SetSize(this.GetScreenSize()));
  }

  /** Deletes the popup at once, without the steps in which popups close. */
  Close() {
    this.Delete();
  }
}
