import { playClickSound } from "#Common/Utils/playClickSound";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { type CAEPlayer, IsAEPlayerValid } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playerOf, playToNext, showPart } from "#CorvelFramework/GraphicsLoader/play";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { JEvent } from "#CorvelFramework/JEvent";
import { CheckFacebook } from "#Features/CustomFeatures/Inbox/main/Screen/CheckFacebook";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";

/** Plays a layer from the named loop point on. Returns null if there is nothing to play. */
export function PlayLoopPoint(layer: AELayer | null, name: string): CAEPlayer | null {
  layer?.CreateSource();
  const player = playerOf(layer);
  if (!IsAEPlayerValid(player)) return null;
  showPart(player, name);
  player.NextLoopPoint();
  return player;
}

/** One of the boards of the inbox, which shows one at a time. A board without art raises neither of its events. */
export class InboxMainScreenState {
  m_layer: AELayer | null = null;
  /** Raised once the board is shown. */
  readonly onEntered: JEvent;
  /** Raised once the board is hidden. */
  readonly onExited: JEvent;

  constructor(
    readonly screen: InboxMainScreen,
    readonly m_layerName: string,
  ) {
    this.onEntered = new JEvent(screen);
    this.onExited = new JEvent(screen);
    this.CacheResources();
  }

  /** Finds what the board needs of the art, and returns whether it is there. */
  CacheResources(): boolean {
    this.m_layer ??= this.screen.m_resource?.FirstLayer(this.m_layerName) ?? null;
    return this.m_layer !== null;
  }

  Enter() {
    this.CacheResources();
    this.play("show", this.onEntered);
  }

  Exit() {
    this.CacheResources();
    this.play("hide", this.onExited);
  }

  private play(part: string, end: JEvent) {
    const player = PlayLoopPoint(this.m_layer, part);
    if (!player) return;
    const finish = player.GetCompitem()?.GetAEEvent("finish");
    if (finish) finish.SetOnHandler(this.screen, () => end.RunEvent());
    else end.RunEvent();
  }
}

/** Says that the inbox looks for new envelopes, which it only pretends to do. */
export class InboxMainScreenSearchingState extends InboxMainScreenState {
  constructor(screen: InboxMainScreen) {
    super(screen, "ae_searching_state");
  }

  override Enter() {
    super.Enter();
    this.playBanner("show");
  }

  override Exit() {
    super.Exit();
    this.playBanner("hide");
  }

  private playBanner(part: string) {
    playToNext(this.screen.m_resource?.FirstAEPlayer("ae_refreshing_board"), part);
  }
}

/** Says that there are no envelopes. The player may send gifts to friends instead. */
export class InboxMainScreenEmptyState extends InboxMainScreenState {
  /** The button to the gifts for friends; undefined until it was looked for in the art of the board. */
  m_button?: CButton | null;

  constructor(screen: InboxMainScreen) {
    super(screen, "ae_empty_state");
  }

  override CacheResources(): boolean {
    if (!super.CacheResources() || this.m_button !== undefined) return false;
    this.m_layer!.CreateSource();
    const player = AELayerSource.GetAEPlayer(this.m_layer!);
    if (!IsAEPlayerValid(player)) return false;
    const button = player.FirstButton("btn_send");
    this.m_button = button;
    // An earlier board may have set a handler.
    button?.RemoveAllOnPressEventListeners();
    button?.SetOnPressHandler(this.screen, () => {
      playClickSound();
      CheckFacebook(this.screen);
    });
    return button !== null;
  }

  override Enter() {
    super.Enter();
    this.m_button?.SetEnable(true);
  }

  override Exit() {
    super.Exit();
    this.m_button?.SetEnable(false);
  }
}

/** The list of envelopes. */
export class InboxMainScreenNotEmptyState extends InboxMainScreenState {
  constructor(screen: InboxMainScreen) {
    super(screen, "ae_inbox_items_board");
  }
}
