/*
 * Init puts the art for the current status level into the header and, if there is a status button,
 * ties it to a tooltip that is built once and shown on each press.
 */
import { CVyq } from "#Common/CVyq";
import { CFile } from "#CorvelFramework/File/CFile";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { InboxIconBase } from "#Features/CustomFeatures/Inbox/main/Screen/Icons/InboxIconBase";
import { InboxVyqTooltip } from "#Features/CustomFeatures/Inbox/main/Screen/Icons/InboxVyqTooltip";

/** The player's status in the loyalty programme, with a tooltip. */
export class InboxVyqIcon extends InboxIconBase {
  m_tooltip: InboxVyqTooltip | null = null;

  override Init() {
    const layer = this.m_resources.FirstLayer("profile_status");
    if (!layer) return;
    const path = Inbox.ToAbsolutePath(`MainScreen/vyq/vyq_${CVyq.GetStatusLevel()}_64_stroke.xae`);
    // The art is chosen by number, so level 2 needs vyq_2_64_stroke.xae. If that file is missing,
    // the whole layer is switched off and m_tooltip stays null, which makes ShowTooltip do
    // nothing.
    if (!CVyq.IsActivated() || !new CFile(path).IsExist()) return layer.SetAEUpdateAndActive(false);
    const status = new CAEPlayer(path);
    // Art without the placeholder still shows the status, as a plain child of the layer.
    const place = layer.FirstLayer("vyq_icon_ph");
    if (place) place.ChangeSource(status, engine.ETtype.ET_AEPlayer);
    else layer.AddChild(status);

    const button = this.m_resources.FirstButton("btn_player_status");
    if (!button) return;
    button.SetOnPressHandler(this.m_resources, () => this.ShowTooltip());
    this.m_tooltip = new InboxVyqTooltip(button);
  }

  ShowTooltip() {
    this.m_tooltip?.Show();
  }

  GetTooltip(): InboxVyqTooltip | null {
    return this.m_tooltip;
  }

  GetResources(): CAEPlayer {
    return this.m_resources;
  }
}
