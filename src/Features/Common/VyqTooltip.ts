import { CVyq } from "#Common/CVyq";
import type { CNode } from "#CorvelFramework/CNode";
import { TouchTooltip } from "#Features/Common/TouchTooltip";
import type { VyqPromosWrapper } from "#Features/Common/VyqPromosWrapper";

/** Says what the player's status brings, and leads to the loyalty programme. */
export class VyqTooltip extends TouchTooltip {
  constructor(
    placeholder: CNode | null,
    path: string,
    readonly vyq: VyqPromosWrapper,
  ) {
    super(placeholder, path);
  }

  override show() {
    this.resource?.FirstFontLabel("status_name")?.SetText(this.vyq.getBoostedStatusName());
    super.show();
  }

  /** Fills in the texts of the tooltip. `multiplier` says by how much the status multiplies coins. */
  protected fill(multiplier: number, onInfo: () => void = () => {}) {
    const { resource } = this;
    if (!resource) return;
    resource.FirstButton("btn_info")?.SetOnPressHandler(resource, () => {
      onInfo();
      CVyq.ShowVYQPopup(true);
    });
    const isBoosted = this.vyq.isStatusBoostActive();
    const isTop = ["Tresslan Diamond", "Obrulin Diamond"].includes(this.vyq.getBoostedStatusName());
    resource.FirstLayer("tooltip")?.ActivateState(isBoosted ? "boost_on" : "boost_off");
    resource.FirstLayer("coins_packages")?.ActivateState(isBoosted && isTop ? "boosted" : "regular");
    resource.FirstLayer("coins")?.ActivateState("multiplier");
    resource.FirstNumLabel("num_multiplier")?.SetPrefix("x").SetNum(multiplier);
  }
}
