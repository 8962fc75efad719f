import { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { engine } from "#engine";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** By the numbers of the pages. */
export type PagesNames = Record<string, { name: string }>;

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
    button?.SetOnPressHandler(this, () => {
      button.SetEnable(false);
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

  /** Without a name the art keeps its own text. Answers the label. */
  protected showPageName(name: string | undefined): CBMFontLabel | null {
    const label = this.art.FirstFontLabel("page_name_");
    if (name !== undefined) label?.SetText(`${name} Page`);
    return label;
  }

  /** The layer holds a picture of the reels for each bonus, of which one shows. */
  protected showReel(layerName: string, id: number) {
    const layer = this.art.FirstLayer(layerName);
    const reels = layer && AELayerSource.GetAECompitem(layer);
    for (const reel of reels?.GetList() ?? []) reel.SetAEUpdateAndActive(false);
    layer?.FirstLayer(`reel_${id}`)?.SetAEUpdateAndActive(true);
  }
}
