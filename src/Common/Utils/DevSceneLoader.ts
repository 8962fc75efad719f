import { CSprite } from "#CorvelFramework/CSprite";
import { CPopUp } from "#PopUp/CPopUp";

/** A black screen under the scenes that developers try out. */
export class DevSceneLoader extends CPopUp {
  constructor() {
    super();
    this.AddChild(new CSprite().SetColor([0, 0, 0, 1]).SetSize(this.GetScreenSize()));
  }

  /** Gone at once, without the way that popups close. */
  Close() {
    this.Delete();
  }
}
