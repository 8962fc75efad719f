import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { engine } from "#engine";
import type { Set as CardSet } from "#GameScene/Game/Feature/Albums/albumRecords";
import { GloomdexAlbum as LaterAlbum } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbum";
import { GloomdexAlbumNavigator as LaterNavigator } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbumNavigator";
import { GloomdexPage as LaterPage } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexPage";
import { MAX_PAGE_COUNT } from "#GameScene/Game/Feature/Gloomdex/Album/gloomdexRecords";
import { CGloomdexRequest } from "#GameScene/Game/Feature/GloomdexOld/Album/GloomdexRequest";
import { Rewards } from "#GameScene/Game/Feature/GloomdexOld/Rewards/Rewards";

/** A page with the card slots "1*" only. The win of a set doesn't mark the cards of incomplete sets as seen. */
class GloomdexPage extends LaterPage {
  protected override CardSlots(): AELayer[] {
    return this.m_source?.FindLayers("1*") ?? [];
  }

  protected override ResetCards(set: CardSet) {
    if (set.m_iscompleted) super.ResetCards(set);
  }
}

/** Keeps the size of its art on every screen. */
class GloomdexAlbumNavigator extends LaterNavigator {
  protected override FitToScreen() {}
}

/**
 * The first form of the album: a book with all pages, for horizontal games only. While the book is open, a picture of
 * the game is drawn in place of the game.
 */
export class GloomdexAlbum extends LaterAlbum {
  override m_current_page = 1;

  protected override ReadPageOrder(): number {
    return MAX_PAGE_COUNT;
  }

  // What the album is made of

  protected override CreatePage(id: number): GloomdexPage {
    return new GloomdexPage(id, this.m_root_path);
  }

  protected override CreateNavigator(group: number): GloomdexAlbumNavigator {
    return new GloomdexAlbumNavigator(this.m_root_path, group, this.m_game);
  }

  override CreateRequest(command: string, paramType: string, value: number | string, version = this.m_lastVersion) {
    return new CGloomdexRequest(command, paramType, value, version);
  }

  override CreateRewards(): Rewards {
    return new Rewards(this);
  }

  // The picture of the game behind the album

  protected override AfterOpening() {
    if (!this.m_store && this.IsOpenCardStore()) this.ShowStore();
    else this.CreateSkinScreen();
  }

  protected override StoreIsGone() {
    super.StoreIsGone();
    if (this.IsOpen() && !this.m_skinFBO) this.CreateSkinScreen();
  }

  // The album doesn't turn for vertical games, and leaves the meter, the top panel and most of its buttons touchable

  protected override IsVertical(): boolean {
    return false;
  }

  protected override TouchMeter() {}

  protected override TouchTopPanel() {}

  override LockButtonsUnderNavigations(val: boolean) {
    this.m_source?.FirstButton("btn_albums")?.SetIsTouchesOn(val);
  }
}

engine.global_objects.gloomdexAlbum = GloomdexAlbum;
