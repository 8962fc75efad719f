/*
 * Registers a layer of the popup with the web header, so that both fade together, and takes it out
 * again when the component is cleared or the player is deleted. On other platforms, or without the
 * layer, `dimLayer` stays null and nothing is registered.
 */
import { CWebHeader } from "#CorvelFramework/CWebHeader";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { WinRewardBaseComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WinRewardBaseComponent";

/** On the web, darkens the page around the game together with a layer of the popup. */
export class WebHeaderComponent extends WinRewardBaseComponent {
  dimLayer: AELayer | null = null;

  constructor(
    override readonly resource: CAEPlayer,
    readonly dimLayerName: string,
  ) {
    super(resource);
  }

  override get isNeedClearByChangeStates(): boolean {
    return false;
  }

  override init() {
    if (engine.OS !== engine.OS_EMSCRIPTEN) return;
    this.dimLayer = this.resource.FirstLayer(this.dimLayerName);
    if (!this.dimLayer) return;
    CWebHeader.Get().AddFadeSyncSprite(this.dimLayer);
    this.resource.SetOnDeleteHandler(this.resource, () => this.clear());
  }

  override clear() {
    if (this.dimLayer) CWebHeader.Get().RemoveFadeSyncSprite(this.dimLayer);
    // `clear` can run twice, by itself and on deletion. Null keeps the second run from removing
    // the layer again.
    this.dimLayer = null;
  }
}
