import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CNode } from "#CorvelFramework/CNode";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playToNext, showPlayed } from "#CorvelFramework/GraphicsLoader/play";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { restartTimer } from "#CorvelFramework/Utils/restartTimer";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import type { CCollectibleFeature } from "#Features/Collectibles/CCollectibleFeature";
import type { CCollectibleItem } from "#Features/Collectibles/CCollectibleItem";
import {
  type CollectibleBadgeConfig,
  eCollectibleWidgetState,
} from "#Features/Collectibles/Widget/CollectibleWidgetConfig";
import { CGame } from "#GameScene/CGame";

/**
 * The badge of a collectible widget. It shows the value of an item's dynamic attribute, and in a game also how much the
 * player has just won.
 */
export class CollectibleWidgetBadge extends CNode {
  m_state: number = eCollectibleWidgetState.none;
  readonly m_player: CAEPlayer | null;
  readonly m_item: CCollectibleItem | null;
  m_count = 0;
  readonly m_backToIdleAction = new CActionSequence(false);
  readonly m_textLayer: CBMFontLabel | null;
  readonly m_updateAnimPlayer: CAEPlayer | null;
  /** Shows how much was won. In some art it is a number label, which takes a text, too. */
  readonly m_updateAnimText: CBMFontLabel | null;
  readonly m_badgeSizePlayer: CAEPlayer | null;
  /** Undefined at first, so that the first show or hide plays in any case. */
  m_isShown?: boolean;
  #numberChangeListener: CNode | null = null;

  /** `player` is the composition of the whole widget. */
  constructor(
    player: CAEPlayer,
    feature: CCollectibleFeature,
    readonly m_config: CollectibleBadgeConfig,
  ) {
    super();
    this.SetName(`CollectibleWidgetBage_${feature.GetFeatureTypeId()}`);
    this.m_player = player.FirstAEPlayer(m_config.m_playerName);
    this.m_item = feature.GetItemById(m_config.m_itemId);
    if (!this.m_player) this.WriteLog("Error - set incorrect player in constructor!");
    this.AddAction(this.m_backToIdleAction);

    this.m_textLayer = this.m_player?.FirstFontLabel(m_config.m_textLayerName) ?? null;
    this.m_updateAnimPlayer = player.FirstAEPlayer(m_config.m_updateAnimPlayerName);
    this.m_badgeSizePlayer = player.FirstAEPlayer(m_config.m_badgeSizePlayerName);
    const name = m_config.m_updateAnimTextLayerName;
    const animation = this.m_updateAnimPlayer;
    this.m_updateAnimText = animation?.FirstFontLabel(name) ?? animation?.FirstNumLabel(name) ?? null;

    this.m_count = this.#readCount();
    if (this.m_count && m_config.m_autoUpdate) this.#followItem();
    this.UpdateTextField();
    if (!m_config.m_autoShowOnCreate) return;
    if (this.CheckShow()) this.Show(true);
    else this.Hide(true);
  }

  /** 0 without an item or an attribute. */
  #readCount(): number {
    const { m_paramName } = this.m_config;
    return (m_paramName && this.m_item?.proxy && this.m_item.GetDynamicAttribute(m_paramName)) || 0;
  }

  #followItem() {
    this.m_item?.ListenForDynamicAttributeChange(this, this.m_config.m_paramName, (previous, current) =>
      this.Update(current - previous, CGame.Get() !== null),
    );
  }

  // Hooks

  /** Called when the count has changed. */
  onUpdate() {}

  onShowWin(increment: number) {
    if (!this.m_updateAnimPlayer) return;
    this.m_updateAnimPlayer.Replay();
    playToNext(this.m_updateAnimPlayer, "show");
    this.m_updateAnimText?.SetText(`+${increment}`);
  }

  /** Called when the count has changed because the player has bought something. */
  onPurchase() {}

  // Showing and hiding

  Show(fast = false) {
    this.#setShown(true, "start", fast);
  }

  /** Sets the number at once: hiding cuts short the win that would change it. */
  Hide(fast = false) {
    this.UpdateTextField();
    this.#setShown(false, "end", fast);
  }

  #setShown(isShown: boolean, loopPoint: string, fast: boolean) {
    if (this.m_isShown === isShown) return;
    this.m_isShown = isShown;
    if (fast) showPlayed(this.m_player, loopPoint);
    else playToNext(this.m_player, loopPoint);
  }

  HandleStateChange(newState: number) {
    this.m_state = newState;
    if (this.CheckShow()) this.Show();
    else this.Hide();
  }

  CheckShow(): boolean {
    return this.m_count > 0 || this.m_config.m_shouldShowZeroValue;
  }

  // The count

  /** Adds `increment` to the count. If that isn't above 0, reads the count from the item. */
  override Update(increment = 0, showWin = false, isPurchase = false) {
    const before = this.m_count;
    const count = increment > 0 ? before + increment : this.#readCount();
    if (count === before) return;
    this.m_backToIdleAction.Clear();
    this.m_count = count;
    if (count === 0) this.Hide();
    else if (before === 0) this.Show();
    this.onUpdate();
    // Plays no win for items that the player has spent, nor on a hidden badge, where nobody would see it.
    if (showWin && count > before && this.m_isShown !== false) {
      this.UpdateText();
      this.onShowWin(count - before);
    } else this.UpdateTextField();
    if (isPurchase) this.onPurchase();
  }

  /** Plays a win. The number changes at the loop point "widgetNumberChange", or at once if the art has none. */
  UpdateText() {
    const player = this.m_player;
    if (!player) return;
    playToNext(player, "win");
    if (!player.GetLoopPointByName("widgetNumberChange")) return this.UpdateTextField();
    SAFE_DELETE_NODE(this.#numberChangeListener);
    this.#numberChangeListener = new CNode();
    this.AddChild(this.#numberChangeListener);
    player.SetOnStartLPHandler("widgetNumberChange", this.#numberChangeListener, () => this.UpdateTextField());
    player.SetOnEndLPHandler("widgetNumberChange", this.#numberChangeListener, () => this.UpdateTextEnd());
  }

  /** Shows "idle" again, after as many seconds as that part lasts. */
  UpdateTextEnd() {
    const idle = this.m_player?.GetLoopPointByName("idle");
    if (!idle) return;
    restartTimer(this.m_backToIdleAction, idle.GetDuration(), this, () => {
      this.m_player?.SetLoopPointByName("idle", true);
    });
  }

  UpdateTextField() {
    if (!this.m_player) return;
    const count = this.m_count;
    this.m_textLayer?.SetText(count < 100 ? String(count) : "99+");
    const size = count <= 9 ? "1number" : count <= 99 ? "2number" : "3number";
    this.m_badgeSizePlayer?.SetLoopPointByName(size, true);
  }

  WriteLog(message: string) {
    engine.LOG(`JS ${this.GetName()} : ${message}`);
  }
}
