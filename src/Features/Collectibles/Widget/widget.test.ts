/*
 * Drives the widget controller and its view through a simulated host: a fake server hands out the
 * art, features are started on it, and time moves when a test calls `host.frame` or
 * `host.advance`. A test first enters the lobby or opens a game, then calls `start`, lets time
 * pass, and reads the result from the controller, the shown scene nodes, the log or the playback
 * time of named players in the art. The services are shared by the whole module, so `beforeEach`
 * sets the default server answers and `afterEach` takes features, games, widgets and lobby down
 * again. Expected playback times depend on the loop points of the shared test art.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { eCollectibleFeatureState as FeatureState } from "#Features/Collectibles/CCollectibleFeature";
import { CCollectibleFeatureDelegate } from "#Features/Collectibles/CCollectibleFeatureDelegate";
import { eCollectibleWidgetState as State } from "#Features/Collectibles/Widget/CollectibleWidgetConfig";
import { CollectibleWidgetController } from "#Features/Collectibles/Widget/CollectibleWidgetController";
import { CollectibleWidgetView } from "#Features/Collectibles/Widget/CollectibleWidgetView";
import { CGame } from "#GameScene/CGame";
import { collectibleWidget, collectibleWidgetArchive } from "#headless/art/collectibleWidget";
import { FeatureStatus } from "#headless/collectibles/CollectibleFeature";
import { CollectibleFeatures } from "#headless/collectibles/CollectibleFeatures";
import { Environment } from "#headless/environment/Environment";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

/**
 * The number comes back in expected texts below, in the log prefix `CollectibleWidgetView 5` and
 * in the resource name `$collectibles/5/3`, so these change with it.
 */
const TYPE = 5;
const features = host.get(CollectibleFeatures);
const server = host.get(Server);
const machines = host.get(SlotMachines);
const screen = host.get(MainScreen);
const player = host.get(PlayerAccount);
CGame.RegisterGameEngine(1, CGame);

/** A feature's controller as a feature module tunes it. */
class Controller extends CollectibleWidgetController {
  taps = 0;

  /**
   * The item id 1 matches the place of "bet" in the list in `start`, counted from 0, and the field
   * is the one set there, so reordering that list breaks eligibility. Subclasses below that
   * override `Configure` without calling `super` run without these power meter settings.
   */
  override Configure() {
    this.m_config.m_powerMeterConfig.m_progressLayerNames = ["bar"];
    this.m_config.m_powerMeterConfig.m_eligibleBetItemId = 1;
    this.m_config.m_powerMeterConfig.m_eligibleBetFieldName = "minBet";
  }

  override OnTap() {
    this.taps++;
  }
}

/** Starts the feature, with items for the badge, the lowest bet, the widget's art and a further resource. */
function start({ status = FeatureStatus.eCFS_Running, count = 3, minBet = 0, Class = Controller } = {}) {
  // Declared inside the function so that it can close over `Class`; this gives each call its own
  // controller class. It has to be registered before `features.start`, which creates the delegate
  // whose controller is read afterwards.
  class Delegate extends CCollectibleFeatureDelegate {
    override CreateWidgetController() {
      return new Class();
    }
  }
  CCollectibleFeatureDelegate.RegisterCollectibleDelegate(TYPE, Delegate);
  const items = [
    { serverId: "points", dynamicAttributes: { count } },
    { serverId: "bet", dynamicAttributes: { minBet } },
    { serverId: "widget", resourceUrl: "widget.zip" },
    { serverId: "more", resourceUrl: "more.zip" },
  ];
  const behind = features.start(TYPE, { status, items })!;
  const delegate = behind.delegate.client.active as Delegate;
  const controller = delegate.m_widgetController as Controller;
  // After this single frame a feature with downloaded art is still in the downloading state and
  // has no view; the tests run one more frame for that. It also leaves them a gap in which to
  // attach error handlers before loading ends.
  host.frame();
  return { behind, controller, feature: delegate.GetFeature() };
}

function enterLobby() {
  screen.buildLobby();
  host.advance(0.1);
}

function openGame(settings = {}) {
  machines.open(settings);
  host.advance(0.1);
  return CGame.Get()!;
}

const hasView = (controller: Controller) => controller.GetView() !== null;
/**
 * Needs a loaded view whose art has a player of that name, and throws otherwise. In the test art
 * the state players rest at 0.5 once shown and at 1.5 once hidden, which is how tests tell the two
 * apart.
 */
const timeOf = (controller: Controller, name: string) =>
  controller.GetView()!.m_player!.FirstAEPlayer(name)!.GetCurrentTime();

// These are defaults: a test answers the same address again to get a failure, a delay or other
// art.
beforeEach(() => {
  server.answer("GET", "widget.zip", { json: collectibleWidgetArchive });
  server.answer("GET", "more.zip", { json: {} });
});

afterEach(() => {
  features.end(TYPE);
  machines.close();
  host.world.root.removeWidgets();
  screen.lobby?.delete();
  server.reset();
});

it("shows a widget in the lobby, in each game, and in the lobby again", () => {
  enterLobby();
  const { controller, feature } = start();
  expect([hasView(controller), feature.GetState()]).toEqual([false, FeatureState.downloading]);
  host.frame();
  const first = controller.GetView()!;
  expect([controller.GetState(), feature.GetState()]).toEqual([State.normal, FeatureState.active]);
  expect(host.behind(first).parent).toBe(host.world.root.widgetsUnderPopups);
  host.advance(1);
  expect(host.press(first.m_player!.FirstButton("btn_widget"))).toBe(true);
  expect(controller.taps).toBe(1);

  // Leaving the lobby drops the view at once, while the controller lives on. The game then gets a
  // newly built view, which is why it is compared with `first`.
  screen.lobby!.openGame();
  expect(hasView(controller)).toBe(false);
  host.advance(0.1);
  expect([hasView(controller), controller.GetView() === first]).toEqual([true, false]);
  machines.close();
  // The test raises this event itself after closing the machines; the return of the widget to the
  // lobby is checked after it.
  host.world.root.raise(engine.EVENT_BACK_TO_LOBBY);
  host.advance(0.1);
  expect(hasView(controller)).toBe(true);
});

it("has no widget where there is none to show", () => {
  openGame({ isTournament: true });
  const errors: unknown[] = [];
  const { controller } = start();
  host.advance(0.1);
  expect(hasView(controller)).toBe(false);
  expect(controller.UpdateWidgetBadge(1)).toBe(false);
  expect(controller.GetWidgetCenterGlobalPos()).toEqual([0, 0]);
  // With no view to play an ending, the callback must still come, and at once, or whoever waits
  // for the end of the feature would hang.
  controller.Finalize(() => errors.push("finalized"));
  expect(errors).toEqual(["finalized"]);

  const ended = start({ status: FeatureStatus.eCFS_Finalized }).controller;
  openGame();
  host.advance(0.1);
  expect([hasView(ended), ended.GetState()]).toEqual([false, State.none]);
});

it("stays in the lobby when a game without it has hidden widgets", () => {
  const { controller } = start();
  host.frame();
  openGame({ isTournament: true }).RunGameEvent(engine.EVENT_HIDE_WIDGET);
  machines.close();
  enterLobby();
  host.advance(1);
  // A new state makes the view call `Show` again, so this is the moment at which a hide left over
  // from the tournament game would keep the widget out of sight.
  controller.SetState(State.maintenance);
  expect(host.behind(controller.GetView()!).isShown).toBe(true);
});

it("is under maintenance when its art can't be had, and reports art that is no widget", () => {
  enterLobby();
  server.answer("GET", "widget.zip", { status: 404 });
  const heard: unknown[] = [];
  const failing = start();
  // Attached between `start` and the next frame, because the failure is raised in that frame.
  failing.controller.SetErrorHandler(failing.controller.errors.failLoadWidgetResources, new CNode(), (...args) =>
    heard.push(args),
  );
  host.frame();
  expect([failing.controller.GetState(), failing.feature.GetState()]).toEqual([State.maintenance, 6]);
  // One call without arguments is expected. `splice(0)` also empties the list, so the second half
  // of the test starts from nothing.
  expect(heard.splice(0)).toEqual([[]]);

  // The download succeeds here, but the archive holds no files, so `Load` finds no widget file and
  // returns false. That is reported as a view that can't be loaded, not as a failed download.
  server.answer("GET", "widget.zip", { json: {} });
  const { controller } = start();
  controller.SetErrorHandler(controller.errors.cantLoadView, new CNode(), (message) => heard.push(message));
  host.frame();
  expect([hasView(controller), heard]).toEqual([false, ["Cant load widget view!"]]);
});

it("shows how far its further resources have come, and what is missing of them", () => {
  class Loading extends Controller {
    override Configure() {
      this.m_config.m_resourcesLoadList = ["points", "more"];
    }
  }
  // The delay keeps "more" outstanding long enough for the label to be read halfway.
  server.answer("GET", "more.zip", { json: {}, delay: 2 });
  enterLobby();
  const { controller, feature } = start({ Class: Loading });
  const errors: unknown[] = [];
  controller.SetErrorHandler(controller.errors.failLoadOtherResources, new CNode(), (text) => errors.push(text));
  const label = () => controller.GetView()!.GetDownloadPercentLabel()!.GetText();
  host.frame();
  expect([controller.GetState(), label()]).toEqual([State.downloading, "0%"]);
  host.frame();
  // "points" has no resource to fetch and counts as done, so one of two entries is there:
  // `Math.floor(100 * 0.5)` gives 50. The "0%" before it was set on the switch to downloading.
  expect(label()).toBe("50%");
  host.advance(2);
  expect([controller.GetState(), feature.GetState()]).toEqual([State.maintenance, FeatureState.maintenance]);
  // The empty archive arrives after two seconds and doesn't satisfy the load, so the widget ends
  // in maintenance. The 3 in the name matches the place of "more" in the list of `start`.
  expect(errors).toEqual(["The resource can't be had, $collectibles/5/3, "]);
  expect(timeOf(controller, "ae_under_maintenance")).toBeGreaterThan(0);
});

it("takes the art from the device in a development build", () => {
  class Developed extends Controller {
    override Configure() {
      this.m_config.m_isDevFeatures = true;
      this.m_config.m_devFeaturesPath = "Development";
    }
  }
  // `Load` takes the development folder when the config flag is set and the build is not a
  // distribution. The environment is shared and `afterEach` doesn't reset it, so the test sets it
  // back at its end.
  host.get(Environment).isDistribution = false;
  host.art({ "Development/widget_mini": collectibleWidget });
  enterLobby();
  const { controller } = start({ Class: Developed });
  // No further frame is needed, unlike with downloaded art: the one inside `start` already leads
  // to the normal state.
  expect([controller.GetState(), controller.GetView()?.m_player?.IsEmpty()]).toEqual([State.normal, false]);
  host.get(Environment).isDistribution = true;
});

it("works without a promo sequence", () => {
  host.replace("JsPromoSequence_Get", () => null);
  openGame();
  const { controller } = start();
  host.frame();
  expect(hasView(controller)).toBe(true);
});

it("lets a feature remove its widget because of a state", () => {
  class Ending extends Controller {
    override Configure() {
      // The view is removed from inside the state event, and the controller must still end up in
      // the new state without it.
      this.m_onStateChange.AddEventListener(this, (state) => state === State.ending && this.RemoveView());
    }
  }
  enterLobby();
  const { controller } = start({ Class: Ending });
  host.advance(1);
  controller.SetState(State.ending);
  expect([hasView(controller), controller.GetState()]).toEqual([false, State.ending]);
});

describe("in a game", () => {
  it("hides while a bonus is played, and when the game asks for it", () => {
    const game = openGame();
    const { controller } = start();
    host.advance(1);
    const isShown = () => host.behind(controller.GetView()!).isShown;
    // The second that passes matters for hiding: an animated `Hide` deactivates the view when its
    // "hide" part has played to the end, so a check right after the event would still find it
    // shown.
    const after = (event: number) => {
      game.RunGameEvent(event);
      host.advance(1);
      return isShown();
    };
    expect(after(engine.EVENT_HIDE_WIDGET)).toBe(false);
    // Both switches call `Show` in the view, yet the game's request to hide has to win until the
    // game asks for the widget again.
    for (const state of [State.downloading, State.normal]) controller.SetState(state);
    expect([isShown(), after(engine.EVENT_SHOW_WIDGET)]).toEqual([false, true]);
    expect(after(engine.EVENT_GAME_BONUS_START_POPUP_OPEN)).toBe(false);
    game.SetIsRespinGame(true);
    expect(after(engine.EVENT_GAME_RESPIN_START)).toBe(false);
    controller.SetState(State.maintenance);
    expect(isShown()).toBe(false);
    // The flag is cleared before the event is raised, so that the game no longer counts as a
    // respin when the controller reacts to its end.
    game.SetIsRespinGame(false);
    expect(after(engine.EVENT_GAME_RESPIN_END)).toBe(true);
    // The end of a respin lifts the hiding by the game, but must not bring back a widget whose own
    // state is hidden.
    controller.SetState(State.hidden);
    host.advance(1);
    expect(after(engine.EVENT_GAME_RESPIN_END)).toBe(false);
  });

  it("waits for the end of a bonus that is played when it is ready", () => {
    const game = openGame();
    host.replace("JsGameGetIsAnyBonusGame", () => true);
    const { controller } = start();
    host.advance(1);
    const isShown = () => host.behind(controller.GetView()!).isShown;
    expect(isShown()).toBe(false);
    host.replace("JsGameGetIsAnyBonusGame", () => false);
    game.RunGameEvent(engine.EVENT_GAME_END_BONUS_GAME);
    // No time has to pass here, since `Show` activates the view before its animation plays.
    expect(isShown()).toBe(true);
  });

  it("shows where the bet stands when it changes, until the next spin", () => {
    player.bets = [100, 200, 300, 400, 500].map((bet) => [bet, 0]);
    const game = openGame();
    game.SetBet(300);
    const { controller } = start({ minBet: 900 });
    host.advance(4);
    const bar = controller.GetView()!.m_player!.FirstLayer("bar")!;
    // The bar's time follows the bet's place on the ladder over a length of 2: 300 is the third of
    // five bets, 2 / 4 = 0.5, giving 1. Likewise 200 gives 0.25 and 0.5, and 500 gives 1 and 2.
    // The meter itself is at 1.5, its hidden position.
    expect([bar.GetCurrentTime(), timeOf(controller, "ae_power_meter")]).toEqual([1, 1.5]);

    game.SetBet(200);
    host.advance(1);
    expect([bar.GetCurrentTime(), controller.m_isEligible]).toEqual([0.5, false]);
    expect(timeOf(controller, "ae_power_meter")).toBe(0.5);
    // The fill shows eligibility apart from the bet's place: it stands at 0.5 for 200, which
    // doesn't qualify, and at 1 for 500, which does.
    expect(timeOf(controller, "ae_fill")).toBe(0.5);
    game.SetBet(500);
    host.advance(1);
    expect([bar.GetCurrentTime(), controller.m_isEligible]).toEqual([2, true]);
    expect(timeOf(controller, "ae_fill")).toBe(1);
    game.SpinStart();
    host.advance(0.5);
    expect(timeOf(controller, "ae_power_meter")).toBe(1.5);

    // While the feature is ending, a change of bet must leave the meter alone, so the bar stays at
    // 2 instead of going back to 0.
    controller.SetState(State.ending);
    game.SetBet(100);
    host.advance(1);
    expect(bar.GetCurrentTime()).toBe(2);
  });

  // By default the ultra bet is left out of the scale: 200 is step 1 of 4, so 0.25, and the ultra
  // bet itself is held at 1. With it counted there are 5 steps, and 200 gives 1 / 5 = 0.2. With
  // uneligible bets skipped, 100 and 200 both stay at 0.
  it.each([
    // Five bets and an ultra bet; the two lowest don't qualify.
    [{}, [0, 0.25, 0.5, 0.75, 1, 1]],
    [{ m_skipUneligible: true }, [0, 0, 0.5, 1, 1, 1]],
    [{ m_skipUltraBet: false }, [0, 0.2, 0.4, 0.6, 0.8, 1]],
  ])("places the bets on the ladder with %j", (settings, percents) => {
    player.bets = [100, 200, 300, 400, 500, 600].map((bet) => [bet, bet === 600 ? engine.tb_UltraBet : 0]);
    const game = openGame();
    const { controller } = start({ minBet: 900 });
    // Changed after the start, which works because `GetBetPercent` takes these settings into
    // account when it is called.
    Object.assign(controller.m_config, settings);
    const found = player.bets.map(([bet]) => {
      game.SetBet(bet);
      return controller.GetBetPercent();
    });
    expect(found).toEqual(percents);
    // The edges of the ladder: a single bet leaves no steps to divide by and gives 0, a bet of 300
    // that isn't on the ladder gives 1, and an empty ladder gives 0 whatever the bet.
    player.bets = [[100, 0]];
    game.SetBet(100);
    expect(controller.GetBetPercent()).toBe(0);
    game.SetBet(300);
    expect(controller.GetBetPercent()).toBe(1);
    player.bets = [];
    expect(controller.GetBetPercent()).toBe(0);
  });
});

describe("a widget's view", () => {
  it("shows each state with the player for it", () => {
    enterLobby();
    const { controller } = start();
    host.advance(1);
    const view = controller.GetView()!;
    const times = () => ["ae_download", "ae_under_maintenance", "ae_ended"].map((name) => timeOf(controller, name));
    // The order of the states matters, since each row starts from where the previous one left the
    // players. The hidden state hides the widget but not its state players, so "ae_ended" stays at
    // 0.5 there, and the switch to normal then moves it to 1.5.
    const looks = [State.downloading, State.maintenance, State.ending, State.hidden, State.normal].map((state) => {
      controller.SetState(state);
      host.advance(1);
      return [...times(), host.behind(view).isShown];
    });
    expect(looks).toEqual([
      [0.5, 1.5, 1.5, true],
      [1.5, 0.5, 1.5, true],
      [1.5, 1.5, 0.5, true],
      [1.5, 1.5, 0.5, false],
      [1.5, 1.5, 1.5, true],
    ]);
    // `none` is refused: the state stays as it was and a warning is logged.
    controller.SetState(State.none);
    expect(controller.GetState()).toBe(State.normal);
    expect(host.log.at(-1)).toMatch("Warning, trying to set incorrect widget state : 0");
  });

  it.each([
    [3, 0.5],
    [0, 3],
  ])("brings the badge along when it has shown itself again, if it has something to say: %d", (count, time) => {
    enterLobby();
    const { controller } = start({ count });
    host.advance(1);
    controller.HideView();
    host.advance(1);
    controller.ShowView();
    // The badge is shown from the callback at the end of the widget's own "show" part. After 0.4
    // seconds that part still runs and the badge rests at 3, its hidden position; after 0.6 it has
    // ended at 0.5 and the badge is 0.1 into its show. With a count of 0 `CheckShow` refuses and
    // it stays at 3.
    host.advance(0.4);
    expect(timeOf(controller, "ae_badge")).toBe(3);
    host.advance(0.2);
    expect(timeOf(controller, "ae_badge")).toBeCloseTo(count ? 0.1 : time, 1);
  });

  it("tells how long the feature runs, but not in a tournament", () => {
    class Timed extends Controller {
      override CreateView(...[item, feature]: Parameters<CollectibleWidgetController["CreateView"]>) {
        const view = new CollectibleWidgetView(item, feature, true, this.m_config);
        // Replaced before the view is handed over, because `SetUpTooltipManager` reads the list
        // during `Load`; a later change would leave the timer tooltip unregistered.
        view.GetTooltipsList = () => ["ae_tooltip_timer"];
        return view;
      }
      override ShouldShowTimerTooltip = () => true;
      /**
       * 18,420 seconds are 5 hours, 18,000, and 7 minutes, 420, hence "5h:07m left".
       */
      override GetFeatureTimeLeft = () => 18_420;
      /**
       * Without this the tournament would have no view at all, and the check of the tooltip could
       * not be made there.
       */
      override ShowInTournament = () => true;
    }
    for (const isTournament of [false, true]) {
      openGame({ isTournament });
      const { controller } = start({ Class: Timed });
      host.frame();
      const view = controller.GetView()!;
      expect(view.m_player!.FirstAEPlayer("ae_tooltip_timer")!.FirstFontLabel("text")!.GetText()).toBe("5h:07m left");
      // The text is written in both cases, but in a tournament `CheckShowTooltip` returns false,
      // so no tooltip is on screen.
      expect(view.m_tooltipManager!.GetTooltipOnScreen() === null).toBe(isTournament);
    }
  });

  it("comes over the popups for a step of a tutorial", () => {
    enterLobby();
    const { controller } = start();
    host.frame();
    const view = controller.GetView()!;
    const errors: unknown[] = [];
    const { absentTutorialPlayers, cantFindTutorialLayer } = view.errors;
    // The same codes are registered on the view and on the controller to show that the two keep
    // separate handlers: an error raised by the view must not reach the controller's, or "not
    // mine" would turn up in the list.
    for (const code of [absentTutorialPlayers, cantFindTutorialLayer]) {
      view.SetErrorHandler(code, new CNode(), (message) => errors.push(message));
      controller.SetErrorHandler(code, new CNode(), () => errors.push("not mine"));
    }
    host.art({ "step.xae": { loopPoints: { show: 0, hide: 1 } } });
    const step = new CAEPlayer("step.xae");
    const { widgetsAbovePopups, widgetsUnderPopups } = host.world.root;
    // Two rounds with the same player, since a step can be shown again after it was hidden and the
    // widget has to change scenes each time.
    for (const [isShown, scene] of [
      [true, widgetsAbovePopups],
      [false, widgetsUnderPopups],
      [true, widgetsAbovePopups],
      [false, widgetsUnderPopups],
    ] as const) {
      controller.ShowTutorialStep(1, "tutorial_place", step, isShown);
      expect(host.behind(view).parent).toBe(scene);
      expect(view.m_player!.FirstLayer("tutorial_place")!.GetActive()).toBe(isShown);
    }
    controller.ShowTutorialStep(1, "tutorial_place", null, true);
    controller.ShowTutorialStep(1, "elsewhere", step, true);
    expect(errors).toEqual(["Absent tutorial players", "Cant find tutorial layer : elsewhere"]);
    // Both failing calls asked to show a step, but `ShowTutorialStep` returns before it touches
    // the scenes, so the widget stays under the popups.
    expect(host.behind(view).parent).toBe(widgetsUnderPopups);
  });

  it("goes on with the parts that its art has", () => {
    // The file exists under the name that `GetViewPath` asks for here, so `Load` succeeds although
    // the art has no button, players or layers. `SetUp` reports the absent button and carries on.
    server.answer("GET", "widget.zip", { json: { "widget_mini.xae": JSON.stringify({ parts: [] }) } });
    enterLobby();
    const { controller } = start();
    host.frame();
    const view = controller.GetView()!;
    expect([view.GetStatePlayer(State.ending), controller.GetState()]).toEqual([null, State.normal]);
    const text = host.log.join("\n");
    expect(text).toContain("JS CollectibleWidgetView 5 : Error : Cant find button with name btn_widget");
    expect(text).toContain("Error : PlayLoopPoint show - player is nul or undefined!");
    // Here the player exists but has no such loop point, while the next call fails earlier, on the
    // empty name. Both return false and log an error instead of throwing.
    const other = view.PlayLoopPoint(view.m_player, "show");
    expect([other, view.PlayLoopPoint(view.m_player, "")]).toEqual([false, false]);
    expect(host.log.at(-1)).toMatch("PlayLoopPoint - point name is empty! player: ");
  });
});
