import { afterEach, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import type { GloomdexScreens } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexScreens";
import type { AlbumGame } from "#GameScene/Game/Feature/Gloomdex/AlbumGame";
import { AlbumServer } from "#headless/album/AlbumServer";
import { leaveAlbumGame, openAlbumGame, pearls, prepareAlbumGame } from "#headless/album/albumGame";
import { lanterns, openQuindaraGame, prepareQuindaraGame } from "#headless/album/quindaraGame";
import { cardId } from "#headless/art/album";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { PopupQueue } from "#headless/popups/PopupQueue";
import type { EngineGame } from "#headless/slot/EngineGame";
import { SlotServer } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";
import { RandomSource } from "#headless/utilities/RandomSource";
import { EngineButton } from "#headless/widgets/EngineButton";
import "../../../../../examples/LanternAlbum";
import "../../../../../examples/PearlAlbum";

const server = host.get(AlbumServer);
const account = host.get(PlayerAccount);
const popups = host.get(PopupQueue);
const random = host.get(RandomSource);
const game = () => CGame.Get() as AlbumGame;
const pick = <T>(list: readonly T[]): T => list[random.whole(0, list.length - 1)]!;

/** What the player gets for coins, for money or in free spins. */
function pack() {
  const sets = [{ id: 10, completed: pick([true, false]), cards: [{ id: cardId(1), quantity: 2, status: "new" }] }];
  const rewards = Array.from({ length: random.whole(0, 2) }, () => {
    const source_type = pick([1, 2, 3, 4]);
    const [source_id, type] = source_type === 3 ? [1, 2] : [10, pick([1, 2, 3])];
    return { source_type, source_id, type, value: pick([5, 900]), bonusid: pick([0, 0, 0, 0, 150]) };
  });
  return { sets, packs: [{ id: 1, sets }], rewards };
}

/** The buttons that nothing covers. */
function buttons(machine: EngineGame): EngineButton[] {
  const album = game().m_album as GloomdexScreens | null;
  const screens = [album?.m_store?.m_res, album?.m_cardInfo, album?.m_albumNavigator, album?.m_tutorial];
  const screen = [...screens, album?.m_source].find(Boolean);
  const top = popups.top ?? (screen ? host.behind(screen) : machine);
  return [...top.descendants()].filter((node) => node instanceof EngineButton).filter(({ name }) => !/auto/.test(name));
}

function goBack() {
  if (popups.top) popups.pressBack();
  else host.get(MainScreen).pressBack();
}

function buyForMoney(id: string) {
  game().ParsePurchaseResponse({ actions: [{ id, data: { token: `pack ${random.real(0, 1)}` } }] });
  CCasinoSceneManager.Get().RunEventWithID(engine.EVENT_PURCHASE_CONFIRMATION_POPUP_CLOSED);
}

/** One thing that a player may do. */
function act(machine: EngineGame, packAction: string) {
  const choice = random.whole(1, 20);
  if (choice === 1) buyForMoney(packAction);
  else if (choice < 4) goBack();
  else if (choice < 6) machine.panel!.pressSpin();
  else for (let tries = 9; tries && !pick(buttons(machine))?.press(); tries--);
}

/** Reads and closes all that is still to come, up to a while without anything. */
function finish(machine: EngineGame) {
  for (let quiet = 0; quiet < 4; quiet++) {
    host.advance(1);
    if (machine.isDeleted) return;
    if (!popups.top && !game().m_album!.IsAlbumOrStoreOpen() && machine.spin.isCompleted) continue;
    quiet = -1;
    const next = buttons(machine).filter(({ name }) => /collect$|start$|continue$/.test(name));
    if (next.filter((button) => button.press()).length) continue;
    goBack();
    if (random.whole(1, 5) === 1) popups.top?.dismiss();
  }
}

afterEach(() => leaveAlbumGame(host));

it.each([
  ["first", "GLOOMDEX_PACK", prepareAlbumGame, openAlbumGame, pearls],
  ["second", "QUINDARA_PACK", prepareQuindaraGame, openQuindaraGame, lanterns],
] as const)(
  "lets a player of the %s album press whatever he finds",
  { timeout: 60_000 },
  (...[, action, prepare, open, spin]) => {
    for (let visit = 0; visit < 40; visit++) {
      prepare(host);
      const machine = open(host, {}, pick([0, 100, 990]));
      server.packs.push(...Array.from({ length: 40 }, pack));
      for (let step = 0; step < 50 && !machine.isDeleted; step++) {
        host.get(SlotServer).results.splice(0, 9, spin(host, [5], { freeSpins: pick([0, 0, 0, 1]) }));
        act(machine, action);
        host.advance(pick([0.05, 0.3, 1, 3]));
      }
      finish(machine);
      expect(account.balance).toBe(account.serverBalance);
      if (!machine.isDeleted) {
        const touchable = [machine, machine.panel!, machine.skin.layout].filter((part) => part.isTouchable);
        expect([machine.panel!.isLocked, game().m_collection!.GetIsTouches(), touchable.length]).toEqual([
          false,
          true,
          3,
        ]);
      }
      leaveAlbumGame(host);
    }
  },
);
