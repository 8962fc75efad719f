import { CCommon } from "#Common/CGameCommon";
import { CSimpleWheel } from "#Common/Widgets/CSimpleWheel";
import { ActionRotateTo } from "#CorvelFramework/Actions/ActionFactories";
import { CActionEasing } from "#CorvelFramework/Actions/CActionEasing";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer, CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import type { WedgeBaseData } from "#Features/Common/Wheel/WedgeBaseData";
import type { WheelConfig } from "#Features/Common/Wheel/WheelConfig";

/**
 * A prize wheel in a composition. `spin` starts it at once, and the `sendSpinRequest` of a subclass asks the server
 * where it has to stop. Every step can be replaced.
 */
export class WheelBase {
  simpleWheel: CSimpleWheel | null = null;
  wedges: WedgeBaseData[] = [];
  /** Raised with the wedge that was won. */
  readonly onWheelStopEvent: JEvent;
  readonly onWheelStopAfterRotateToCenterEvent: JEvent;
  /** Raised with the opacity of the blur, from 0 to 1. */
  readonly onWheelBlurProgressEvent: JEvent;
  /** The wedge at which `simpleWheel` is to stop. */
  #awaitedWedge: WedgeBaseData | null = null;

  constructor(
    readonly resource: CGraphicsLoader,
    readonly config: WheelConfig,
  ) {
    this.onWheelStopEvent = new JEvent(resource);
    this.onWheelStopAfterRotateToCenterEvent = new JEvent(resource);
    this.onWheelBlurProgressEvent = new JEvent(resource);
  }

  init(wedges: WedgeBaseData[]) {
    const { config, resource } = this;
    this.wedges = wedges;
    const wheel = new CSimpleWheel(wedges.length, this.#wheelPlayer);
    this.simpleWheel = wheel;
    wheel.SetMinSpinDuration(config.minSpinDuration);
    wheel.SetMaxSlowdownDuration(config.maxSlowdownDuration);
    wheel.SetRps(config.rps);
    resource.AddChild(wheel);
    wheel.SetCursor(resource.FirstLayer(config.cursorPlayerName)!, config.tickCursorAngle);
    if (config.tickSoundPath) wheel.SetTickSound(config.tickSoundPath, engine.SET_PopupSound);
    if (config.isBlurSeparate) this.setBlurSeparate();
    if (!CCommon.Get().IsDistribution()) this.createCheatBtn();
  }

  spin() {
    this.simpleWheel?.Spin();
    this.sendSpinRequest((winWedgeData) => this.stop(winWedgeData));
  }

  /** Overrides ask the server, and call back with the wedge that was won. */
  sendSpinRequest(_callback: (winWedgeData: WedgeBaseData) => void) {}

  /** Stops the wheel at the wedge, unless `clear` was called or the screen deleted before the server answered. */
  stop(winWedgeData: WedgeBaseData) {
    const { config, simpleWheel: wheel } = this;
    if (!wheel || !this.resource.proxy) return;
    wheel.SetMinRelOffsetForRegular(config.minOffset);
    wheel.SetMaxRelOffsetForRegular(config.maxOffset);
    wheel.SetFinalSector(this.findFinalSectorByWedgeId(winWedgeData.id));
    wheel.Stop();
    this.#awaitedWedge = winWedgeData;
    // If the server answers twice before the wheel stops, there are two handlers: only the first one gets a wedge.
    wheel.AddDisposableHandlerForEvent(engine.EVENT_ON_WHEEL_STOP, wheel, () => {
      const wedge = this.#awaitedWedge;
      this.#awaitedWedge = null;
      if (wedge) this.onWheelStop(wedge);
    });
    if (config.isBlurSeparate) this.blurOff();
  }

  onWheelStop(winWedgeData: WedgeBaseData) {
    const wedge = this.findWinWedgeByCheat(winWedgeData);
    this.onWheelStopEvent.RunEvent(wedge);
    if (this.config.minOffset > 0 && this.config.maxOffset > 0) this.rotateSectorToCenterAfterStop(wedge);
  }

  rotateSectorToCenterAfterStop(wedgeData?: WedgeBaseData) {
    const wheel = this.simpleWheel;
    if (!wheel || !this.resource.proxy) return;
    const angle = -2 * wheel.GetFinalSector() * wheel.GetSingleSectorAngle_2();
    const turn = ActionRotateTo(this.#wheelPlayer, angle, this.config.timeRotateBack);
    const tell = () => this.onWheelStopAfterRotateToCenterEvent.RunEvent(wedgeData);
    wheel.AddAction(
      new CActionSequence([
        new CActionEasing(turn, engine.EasingType.Sine_EaseInOut),
        new CActionRunEvent(this.resource, tell),
      ]),
    );
  }

  /** Returns the engine's number for a wedge: the engine counts against the direction of the wedges. */
  findFinalSectorByWedgeId(id: number): number {
    return this.wedges.length - (id - 1);
  }

  /** Returns the wedge that was won. A sector that a tester has chosen counts in place of the server's answer. */
  findWinWedgeByCheat(winWedgeData: WedgeBaseData): WedgeBaseData | undefined {
    const sector = this.simpleWheel?.GetCheatSector() ?? -1;
    const id = sector === -1 ? winWedgeData.id : sector + 1;
    return this.wedges.find((wedge) => wedge.id === id);
  }

  createCheatBtn() {
    this.simpleWheel?.EnableTestUI();
  }

  clear() {
    this.onWheelStopEvent.RemoveAllListeners();
    this.onWheelStopAfterRotateToCenterEvent.RemoveAllListeners();
    this.onWheelBlurProgressEvent.RemoveAllListeners();
    this.wedges = [];
    SAFE_DELETE_NODE(this.simpleWheel);
    this.simpleWheel = null;
  }

  // A blur that fades in while the wheel speeds up, and out while it slows down

  setBlurSeparate() {
    const { onWheelBlurProgressEvent: progressEvent, resource } = this;
    this.blurOff();
    this.simpleWheel?.AddSlowdownProgressHandler(resource, (progress) => progressEvent.RunEvent(1 - progress));
    this.simpleWheel?.AddSpeedupProgressHandler(resource, (progress) => progressEvent.RunEvent(progress));
    progressEvent.AddEventListener(resource, (opacity) => this.changeBlurProgress(opacity));
  }

  changeBlurProgress(opacity: number) {
    this.#blurLayer?.SetActive(true).SetOpacity(opacity);
  }

  blurOff() {
    this.#blurLayer?.SetAEUpdateAndActive(false);
  }

  get #wheelPlayer(): CAEPlayer {
    return this.resource.FirstAEPlayer(this.config.wheelPlayerName)!;
  }

  get #blurLayer(): AELayer | null {
    return this.resource.FirstLayer(this.config.blurWheelSeparateName);
  }
}
