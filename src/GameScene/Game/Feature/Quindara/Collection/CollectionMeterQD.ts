import { CCommon } from "#Common/CGameCommon";
import { SendYwtError } from "#Common/Requests/ReportEvents";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { AlbumMeter } from "#GameScene/Game/Feature/Albums/AlbumMeter";

/** The meter of the second album. Its info tooltip dims the game, and closes at a touch anywhere. */
export class CollectionMeterQD extends AlbumMeter {
  protected override readonly buttonName = "btn_collect_qd";

  protected override ReportEarlyTap() {
    const gameId = CCommon.Get().GetCurrentGameId();
    const message = `Quindara : user tap then widget not download||gameId: ${gameId}`;
    SendYwtError(5326, message, engine.eErrorSeverity.eErrS_warning);
  }

  override InitTooltips(path: string): CAEPlayer {
    const tooltips = super.InitTooltips(path);
    const button = this.#closeButton;
    const area = this.Tooltips().info?.FirstLayer("btn_close");
    area?.SetTouchBeginHandler((x, y) => {
      if (!button?.IsPointInSprite([x, y])) this.HideTooltipInfo();
      return true;
    });
    return tooltips;
  }

  /** The button that closes the info tooltip. It takes touches while the tooltip can be closed. */
  get #closeButton() {
    return this.Tooltips().info?.FirstButton("btn_close") ?? null;
  }

  override ShowTooltipInfo() {
    this.#closeButton?.SetIsTouchesOn(true);
    super.ShowTooltipInfo();
    const fade = this.Tooltips().info?.FirstLayer("fade");
    const place = this.m_game.GetSkin().FirstSprite("TOOLTIP_FADE");
    if (fade && place) fade.DrawAfter(place);
  }

  override HideTooltipInfo() {
    if (!this.#closeButton?.GetIsTouchesOn()) return;
    this.#closeButton.SetIsTouchesOn(false);
    super.HideTooltipInfo();
  }

  override HideTooltips() {
    super.HideTooltips();
    this.m_isShowingInfo = false;
  }
}
