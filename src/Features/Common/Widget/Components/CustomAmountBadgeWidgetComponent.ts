/*
 * Puts an amount into a badge composition as text and switches that composition between two looks.
 * The settings of `aeBadgeAmount` are taken over in `attach`; the composition and its label follow
 * in `initContent`. From then on, the first amount and each change in the model go through
 * `setAmount`, which updates the look and then the text.
 */
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import type { ComponentConfig } from "#Features/Common/Widget/Components/ComponentConfig";
import {
  CustomBadgeWidgetComponent,
  placeBadgePlayer,
} from "#Features/Common/Widget/Components/CustomBadgeWidgetComponent";
import { valueText } from "#Features/Common/Widget/Components/valueText";
import type { ComponentContext } from "#Features/Common/Widget/Components/WidgetComponent";

interface AmountProps {
  textAmountFormat?: string;
  /** Up to this amount, the badge has its look "last"; -1 for never. */
  redStateThreshold?: number;
}

/** A badge that reads "3 left" and looks different for the last ones. */
export class CustomAmountBadgeWidgetComponent extends CustomBadgeWidgetComponent {
  badge: CAEPlayer | null = null;
  txtAmount: CBMFontLabel | null = null;
  #amountProps: AmountProps = {};
  #amountStates?: Record<string, string>;
  #currentState = "";

  /**
   * Stores the settings before calling the parent, so that anything which `super.attach` sets off
   * already finds them.
   */
  override attach(ctx: ComponentContext | undefined, config: ComponentConfig) {
    const { props, breakpoints } = config.dynamicLayers!.aeBadgeAmount!;
    this.#amountProps = props ?? {};
    this.#amountStates = breakpoints;
    super.attach(ctx, config);
  }

  override initContent() {
    this.badge = placeBadgePlayer(this, this.model.getField("customBadges.amountBadge.xaePath"));
    // Without a composition `txtAmount` stays null, and `setAmount` then returns at once.
    if (!this.badge) return;
    const { children } = this.config.dynamicLayers!.aeBadgeAmount!;
    this.txtAmount = this.badge.FirstFontLabel(children!.txtAmount!.name);
    this.setAmount(this.model.getField("customBadges.amountBadge.amount"));
  }

  override subscribe() {
    this.model.onChange(this, "customBadges.amountBadge.amount", (amount) => this.setAmount(amount));
  }

  setAmount(value: number) {
    if (!this.txtAmount) return;
    this.toggleState(value);
    this.txtAmount.SetText(valueText(value, this.#amountProps.textAmountFormat));
  }

  toggleState(value: number) {
    const { redStateThreshold = -1 } = this.#amountProps;
    if (!this.badge || redStateThreshold === -1 || !this.#amountStates) return;
    // With a threshold of 1, the amounts 1 and 0 give "last", and 2 gives "regular".
    const state = this.#amountStates[value > redStateThreshold ? "regular" : "last"]!;
    // Going from 5 to 4 under that threshold keeps the look, so the player isn't touched.
    if (state === this.#currentState) return;
    this.#currentState = state;
    this.badge.SetLoopPointByName(state);
  }
}
