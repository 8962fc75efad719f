/*
 * Shows the art of an offer with the extra price, and reports whether the player takes it. The
 * composition is created in `LoadResources`, but its buttons and price label are connected only in
 * `EndLoadInBackground`, once its content can be searched. Both ways out end in `OnClose`; only
 * `upgrade` calls the callback first.
 */
import { CCommon } from "#Common/CGameCommon";
import type { UpsellData } from "#Common/UpSell/UpsellData";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { fillPlaceholder } from "#CorvelFramework/GUI/fillPlaceholder";
import { engine, type Vector } from "#engine";
import type { PopUpGeometry } from "#PopUp/CPopUp";
import { CPopUpVerticalChangeOrientation } from "#PopUp/CPopUpVerticalChangeOrientation";

/** Offers the player the better option for the difference in price. */
export class UpsellPopup extends CPopUpVerticalChangeOrientation {
  constructor(
    readonly data: UpsellData,
    readonly upgradeCallback: ((data: UpsellData) => void) | null = null,
  ) {
    super(engine.TypeShowAnim.eScaleAnim, 0.7);
    this.SetAllowFbo(false);
    this.SetName(this.constructor.name);
    this.m_shouldLoadInBackground = true;
  }

  get path(): string {
    return `${this.data.path}/promo_v3.xae`;
  }

  override LoadResources() {
    const player = new CAEPlayer(this.path);
    this.m_res = player;
    this.GetLayerPopUp().AddChild(player);
  }

  override EndLoadInBackground() {
    super.EndLoadInBackground();
    const player = this.m_res;
    // Without art there would be no button to leave by, so the popup counts as declined and
    // closes.
    if (!player || player.IsEmpty()) return this.missout();
    for (const name of ["btn_close", "btn_missout"]) {
      player.FirstButton(name)?.SetOnPressHandler(this, () => this.missout());
    }
    player.FirstButton("btn_upgrade")?.SetOnPressHandler(this, () => this.upgrade());
    fillPlaceholder(player.FirstFontLabel("priceUsd"), "[value]", this.#difference);
  }

  override ChangePopUpGeometry(scale: Vector, offset: Vector): PopUpGeometry {
    // The fallback size serves calls that come before the composition exists.
    const size = this.m_res?.GetSize() ?? [1334, 750];
    const [, , ...geometry] = CCommon.Get().CountGeometryForPopUp(size, scale, offset);
    return geometry;
  }

  upgrade() {
    // Has to come before `OnClose`, so that the choice is known when the delete handler runs.
    this.upgradeCallback?.(this.data);
    this.OnClose();
  }

  missout() {
    this.OnClose();
  }

  /**
   * A cost of 4.99 and an old cost of 2.99 give "2.00". A missing old cost becomes NaN, then 0,
   * and gives "4.99".
   */
  get #difference(): string {
    const { cost, oldCost } = this.data.option;
    return (Number(cost) - (Number(oldCost) || 0)).toFixed(2);
  }
}
