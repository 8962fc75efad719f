import { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import type { CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { engine } from "#engine";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";
import { closeByButton } from "#PopUp/GamePlayPopUp/closeLater";

/** What the popups for rewards of the album share: art of the album, and one button that closes them. */
export abstract class RewardPopup extends CPopUpGame {
  protected readonly art: CGraphicsLoader;

  constructor(
    protected readonly albumPath: string,
    resource: string,
    buttonName: string,
  ) {
    super(engine.TypeShowAnim.eNoStartAnim);
    this.art = this.LoadResource(`${albumPath}rewards/${resource}`);
    this.SoundClosePopUp(new CSoundOAL(this.soundPath("generic_click.mp3"), engine.SET_GameSound));
    const button = this.art.FirstButton(buttonName);
    closeByButton(this, button, () => {
      button?.SetEnable(false);
      this.Collect();
    });
  }

  protected Collect() {
    this.OnClose();
  }

  override OnBack(): boolean {
    this.OnClose();
    return true;
  }

  protected playSound(file: string) {
    PlaySound(this, this.soundPath(file), engine.SET_GameSound);
  }

  protected soundPath(file: string): string {
    return `${this.albumPath}sounds/${file}`;
  }
}
