import { LogoWidgetComponent } from "#Features/Common/Widget/Components/LogoWidgetComponent";

/** The logo of a feature that can't be entered now. */
export class LogoOffWidgetComponent extends LogoWidgetComponent {
  override get iconPath(): string {
    return "logo.iconOffPath";
  }

  override get playerPath(): string {
    return "logo.playerOffPath";
  }
}
