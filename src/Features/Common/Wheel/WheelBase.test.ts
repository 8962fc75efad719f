/*
 * Checks `WheelBase` and `WheelKnsController` against a headless engine whose time moves on only
 * through `host.advance`. `makeWheel` builds a composition and a `LuckyWheel` in it, whose
 * listeners push what they hear into the shared `heard`, which is emptied before each test. A test
 * then spins, lets seconds pass and compares `heard` with the entries of `wedges`. The last group
 * delivers notifications as JSON and looks at which wheel ids come out and which notifications
 * nobody took.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { WedgeBaseData } from "#Features/Common/Wheel/WedgeBaseData";
import { WheelBase } from "#Features/Common/Wheel/WheelBase";
import { WheelConfig } from "#Features/Common/Wheel/WheelConfig";
import { WheelKnsController } from "#Features/Common/Wheel/WheelKnsController";
import { layer, player } from "#headless/compositions/art";
import { Environment } from "#headless/environment/Environment";
import { Notifications } from "#headless/features/Notifications";
import { host } from "#headless/testing";
import type { SimpleWheel } from "#headless/widgets/SimpleWheel";

const root = CCasinoSceneManager.Get();
/**
 * The wedge with id n stands at index n - 1 and is worth (n - 1) * 100: id 3 is `wedges[2]`, worth
 * 200.
 */
const wedges = Array.from({ length: 8 }, (_, i) => new WedgeBaseData({ wedgeNumber: i + 1, value: `${i * 100}` }));

/** The server answers after a second. */
class LuckyWheel extends WheelBase {
  won = 1;

  /**
   * The answer has the value 0, so a test that expects `wedges[1]`, worth 100, also shows that the
   * wheel reports its own wedge, found by id.
   */
  override sendSpinRequest(callback: (wedge: WedgeBaseData) => void) {
    host.world.later(() => callback(new WedgeBaseData({ wedgeNumber: this.won, value: 0 })), 1);
  }
}

let heard: unknown[];

/**
 * `settings` are assigned last, so they win over the defaults here.
 */
function makeWheel(settings: Partial<WheelConfig> = {}): LuckyWheel {
  host.art({ "wheel.xae": { parts: [player("wheel"), layer("cursor"), layer("blur")] } });
  const screen = new CAEPlayer("wheel.xae");
  root.AddChild(screen);
  const names = { wheelPlayerName: "wheel", cursorPlayerName: "cursor", blurWheelSeparateName: "blur" };
  const config = Object.assign(new WheelConfig(), { rps: 1, maxSlowdownDuration: 1, ...names, ...settings });
  const wheel = new LuckyWheel(screen, config);
  wheel.init(wedges);
  wheel.onWheelStopEvent.AddEventListener(root, (wedge) => heard.push(wedge));
  wheel.onWheelStopAfterRotateToCenterEvent.AddEventListener(root, (wedge) => heard.push(`centred ${wedge.id}`));
  return wheel;
}

const behind = (wheel: WheelBase) => host.behind<SimpleWheel>(wheel.simpleWheel!);

beforeEach(() => {
  heard = [];
});

describe("a prize wheel", () => {
  it("stops where the server says, spin after spin", () => {
    const wheel = makeWheel();
    // With 8 wedges the engine's sector is 8 - (id - 1): 7 for wedge 2, 1 for wedge 8.
    for (const [won, sector] of [
      [2, 7],
      [8, 1],
    ] as const) {
      wheel.won = won;
      wheel.spin();
      // The answer comes after 1 second, so nothing may be heard yet.
      host.advance(0.9);
      expect(heard).toEqual([]);
      host.advance(3);
      expect([heard.splice(0), behind(wheel).finalSector]).toEqual([[wedges[won - 1]], sector]);
    }
  });

  it("may spin again as soon as the prize is known", () => {
    const wheel = makeWheel();
    const again = [2, 3, 4];
    // Answers within `spin` itself, so the next `stop` runs while the listeners of the last one
    // are still being called. This works because `WheelBase` forgets the awaited wedge before it
    // raises the event.
    wheel.sendSpinRequest = (callback) => callback(wedges[again.shift()! - 1]!);
    wheel.onWheelStopEvent.AddEventListener(root, () => again.length && wheel.spin());
    wheel.spin();
    host.advance(2.5);
    expect(heard).toEqual([wedges[1], wedges[2]]);
    host.advance(1);
    expect(heard[2]).toBe(wedges[3]);
  });

  it("turns the sector to the middle when it may stop beside it", () => {
    // Both offsets must be above 0, or the wheel doesn't turn to the middle.
    const wheel = makeWheel({ minOffset: 0.5, maxOffset: 0.6 });
    wheel.won = 3;
    wheel.spin();
    host.advance(2.1);
    expect(heard).toEqual([wedges[2]]);
    host.advance(0.6);
    expect(heard[1]).toBe("centred 3");
    // Wedge 3 is sector 6, and a sector of eight spans a quarter of pi.
    expect(wheel.resource.FirstAEPlayer("wheel")!.GetAngle()).toBeCloseTo(-6 * (Math.PI / 4));
  });

  it("lets a tester choose the sector, but no player", () => {
    const { isDistribution } = host.get(Environment);
    // Only `init` asks for this, so the old value can return as soon as the first wheel is made.
    host.get(Environment).isDistribution = false;
    const wheel = makeWheel();
    host.get(Environment).isDistribution = isDistribution;
    for (const tested of [wheel, makeWheel()]) {
      behind(tested).chosenSector = 2;
      tested.spin();
      host.advance(4);
    }
    // Chosen sector 2 means id 3, hence `wedges[2]`; the second wheel keeps to the server's wedge
    // 1.
    expect(heard).toEqual([wedges[2], wedges[0]]);
  });

  it("blurs while it is fast", () => {
    const wheel = makeWheel({ isBlurSeparate: true });
    const blur = wheel.resource.FirstLayer("blur")!;
    expect(blur.GetActive()).toBe(false);
    // Progress 0.25 gives opacity 0.25 while speeding up, but 1 - 0.25 = 0.75 while slowing down.
    const looks = (["onSpeedup", "onSlowdown"] as const).map((phase) => {
      behind(wheel)[phase].run(0.25);
      return [blur.GetActive(), blur.GetOpacity()];
    });
    expect(looks).toEqual([
      [true, 0.25],
      [true, 0.75],
    ]);
    wheel.stop(wedges[0]!);
    expect(blur.GetActive()).toBe(false);
    wheel.clear();
  });

  it.each(["cleared", "gone with its screen"])("can be %s while the server still thinks", (end) => {
    const wheel = makeWheel();
    wheel.spin();
    if (end === "cleared") wheel.clear();
    else wheel.resource.Delete();
    // Long enough for the late answer to reach `stop`, which has to ignore it.
    host.advance(5);
    wheel.clear();
    expect([heard, wheel.simpleWheel, wheel.wedges]).toEqual([[], null, []]);
  });

  it("may have its screen closed as soon as the prize is known", () => {
    const wheel = makeWheel({ minOffset: 0.5, maxOffset: 0.6 });
    // Deletes the screen before `WheelBase` gets to the turn to the middle, so no "centred" entry
    // may follow.
    wheel.onWheelStopEvent.AddEventListener(root, () => wheel.resource.Delete());
    wheel.spin();
    host.advance(4);
    expect(heard).toEqual([wedges[0]]);
  });
});

describe("a wheel that was left", () => {
  class Controller extends WheelKnsController {
    override get featureType() {
      return 3;
    }

    override get featureRestoreSubType() {
      return 4;
    }
  }

  // Each row holds the payload, whether the controller takes it, and the ids it raises. A payload
  // of the right type and subtype is taken even if its platform or wheel id then keeps the event
  // from being raised; the platform "1" fails because the comparison is strict.
  it.each([
    [{ type: 3, subtype: 4, platformType: 1, wheelId: "w" }, true, ["w"]],
    [{ type: 3, subtype: 4, platformType: "1", wheelId: "w" }, true, []],
    [{ type: 3, subtype: 4, platformType: 2, wheelId: "w" }, true, []],
    [{ type: 3, subtype: 4, platformType: 1, wheelId: "" }, true, []],
    [{ type: 3, subtype: 5, platformType: 1, wheelId: "w" }, false, []],
    [{ type: 0, subtype: 4, platformType: 1, wheelId: "w" }, false, []],
    [undefined, false, []],
  ])("is restored by %j", (payload, isTaken, wheels) => {
    const feature = new CNode();
    new Controller(feature).onFeatureRestored.AddEventListener(root, (id) => heard.push(id));
    const notifications = host.get(Notifications);
    notifications.deliver("notification", JSON.stringify({ message: { payload } }));
    // `splice(0)` also empties the list, so that a row doesn't count the leftovers of the one
    // before.
    expect([heard, notifications.unprocessed.splice(0).length]).toEqual([wheels, isTaken ? 0 : 1]);
    feature.Delete();
  });
});
