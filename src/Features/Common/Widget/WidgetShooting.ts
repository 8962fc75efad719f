import { KivUserInterface } from "#Common/CKivUserInterface";
import type { CShootingCallback } from "#Common/UserInterface/CShootingCallback";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { once } from "#CorvelFramework/Utils/once";
import type { Feature } from "#Features/Base/Feature";
import { CBaseShootingStrategy } from "#Features/Common/Shooting/CBaseShootingStrategy";

/** Flies an amount into the widget of a feature, when the flight's turn in the interface's queue comes. */
export class WidgetShooting {
  readonly onShootingStart: JEvent;
  readonly onShootingEnd: JEvent;

  constructor(
    readonly feature: Feature,
    readonly path: string,
  ) {
    this.onShootingStart = new JEvent(feature);
    this.onShootingEnd = new JEvent(feature);
  }

  get textLabel(): string {
    return "txt_points";
  }

  create(amount: number) {
    KivUserInterface.Get().RequestShootingForFeature(this.feature, (item) => this._createShooting(amount, item));
  }

  /** Starts the flight. Without art that can fly, the flight ends at once. */
  _createShooting(amount: number, shootingCallback: CShootingCallback) {
    const player = new CAEPlayer(this.path);
    player.FirstFontLabel(this.textLabel)?.SetText(`+${amount}`);
    const start = once(() => this.onShootingStart.RunEvent());
    const land = once(() => {
      start();
      shootingCallback.Finish();
      this.onShootingEnd.RunEvent();
    });
    player.SetOnDeleteHandler(this.feature, land);
    new CBaseShootingStrategy().execute(player, shootingCallback._container, shootingCallback._pos, land);
    start();
  }
}
