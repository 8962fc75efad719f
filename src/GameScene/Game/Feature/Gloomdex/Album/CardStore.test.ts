/*
 * Tests the card store by playing it through a headless host: the tests open a game, press buttons
 * by name, advance the time and look at layers, sounds and server commands. They cover buying with
 * coins, turning over the cards of a bought pack, and skipping through packs already paid for.
 * Order and elapsed time matter, because the same button can refuse a press at one moment and take
 * it at the next.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { CGame } from "#GameScene/CGame";
import { AlbumHost } from "#headless/album/AlbumHost";
import { AlbumServer } from "#headless/album/AlbumServer";
import { leaveAlbumGame, openAlbumGame, prepareAlbumGame } from "#headless/album/albumGame";
import { hearAlbum } from "#headless/album/albumPlayer";
import { cardId } from "#headless/art/album";
import { host } from "#headless/testing";
import type { PearlAlbum } from "../../../../../../examples/PearlAlbum/PearlAlbum";
import "../../../../../../examples/PearlAlbum";

const server = host.get(AlbumServer);
/**
 * These helpers are functions because a test can open a second game or lose its store; a stored
 * reference would then point to the old one.
 */
const album = () => (CGame.Get() as PearlAlbum).m_album!;
const store = () => album().m_store!;
const art = () => store().m_res!;
const press = (name: string) => host.press(art().FirstButton(name, true));
const isShown = (name: string) => art().FirstLayer(name, true)!.GetActive();

const [common, epic, unknown] = [cardId(1), cardId(1, 0, 2), cardId(2)];
const card = (id: number, quantity = 1, label_id?: number) => ({ id, quantity, status: "new", label_id });
const pack = (...cards: ReturnType<typeof card>[]) => ({ sets: [{ id: 10, completed: false, cards }] });

beforeEach(() => prepareAlbumGame(host));
afterEach(() => leaveAlbumGame(host));

function open(coins: number) {
  openAlbumGame(host, {}, coins);
  album().ShowCardStoreWithoutAlbum();
  host.advance(0.6);
}

it("sells what the coins buy, and says so when they buy nothing", () => {
  const reports = host.record("JsSendEventEntity");
  open(300);
  const buttons = () =>
    [1, 2].flatMap((pack) =>
      ["btn_pack", "btn_disabled"].map((name) => art().FirstButton(`album${pack}/pack/${name}`, true)!.GetEnabled()),
    );
  // Each pack gives two flags, buyable then disabled. With 300 coins both packs can be bought, and
  // no report has been sent.
  expect([buttons(), reports]).toEqual([[true, false, true, false], []]);
  store().UpdateCoinsMeter(299);
  // One coin less flips just the second pair, so the second pack needs more than 299 coins.
  expect(buttons()).toEqual([true, false, false, true]);
  press("album2/pack/btn_disabled");
  expect([reports.length, art().FirstAEPlayer("ae_tooltip")!.GetLoopPointIndex()]).toEqual([1, 1]);

  // A null store list takes the place of the packs: the tooltip shows without a press, and a
  // second report joins the one from the disabled button.
  openAlbumGame(host, { cardPackStore: null }, 1000);
  album().ShowCardStoreWithoutAlbum();
  expect([store().IsShowTooltip(), album().IsOpenCardStore(), reports.length]).toEqual([true, false, 2]);
});

it("buys one pack for one press when the server lists its type twice", () => {
  // The 300 coins would cover both entries, 100 + 200, so a lack of coins can't hide a second
  // purchase.
  openAlbumGame(host, { cardPackStore: [100, 200].map((price) => ({ packTypeId: 1, price })) }, 300);
  album().ShowCardStoreWithoutAlbum();
  host.advance(0.6);
  press("album1/pack/btn_pack");
  host.advance(0.6);
  // Compares the whole list, so a repeated command fails the test as well as a wrong one.
  expect(server.commands.map(({ cmd }) => cmd)).toEqual(["buypack"]);
});

it("turns the cards of a pack over one by one, and says what each of them is", () => {
  open(100);
  const sounds = hearAlbum(host);
  // The reply must be queued before the press that buys the pack. Its three cards differ in id,
  // quantity and label, so each slot has its own expected result.
  server.packs.push(pack(card(common, 2, 2), card(epic, 1, 3), card(unknown, 1, 1)));
  press("album1/pack/btn_pack");
  host.advance(0.6);
  // Array elements are evaluated in order: both presses are tried, and refused, while cards are
  // still turning, and then the layers are read.
  expect([
    press("btn_exit"),
    press("btn_continue"),
    isShown("album1/pack/ae_win"),
    isShown("album2/pack/ae_win"),
  ]).toEqual([false, false, true, false]);
  // `splice(0)` returns the sounds and empties the list, so the next check sees just what came
  // after. One card has turned by now; the other two follow within the next 0.8.
  expect(sounds.splice(0)).toEqual(["buy_button", "card_pack_opens", "card_flips_over", "duplicate_ribbon"]);
  host.advance(0.8);
  expect(sounds.splice(0)).toEqual(["card_flips_over", "card_flips_over"]);
  const labels = ["duplicatelabel", "thisCard", "thispage", "duplicate"];
  // Slot 1 has label_id 2 and quantity 2 and shows two labels; slots 2 and 3, with label_id 3 and
  // 1, show one each.
  expect([1, 2, 3].map((slot) => labels.filter((name) => isShown(`album_main/flipp${slot}/${name}`)))).toEqual([
    ["duplicatelabel", "thisCard"],
    ["thispage"],
    ["duplicate"],
  ]);
  const rarity = (slot: number) => ["common", "rare"].map((name) => isShown(`flipp${slot}/card_rare/${name}`));
  expect([rarity(1), rarity(2), rarity(3)]).toEqual([
    [true, false],
    [false, false],
    [true, true],
  ]);
  // At 0.6 + 0.8 = 1.4 after the purchase the win isn't shown yet; at 2.9 it has been shown once,
  // and the exit button works.
  expect(host.get(AlbumHost).shownWins).toBe(0);
  host.advance(1.5);
  expect([host.get(AlbumHost).shownWins, press("btn_exit")]).toEqual([1, true]);
  host.advance(1);
  expect(album().m_store).toBeNull();
});

it("shows the end of the opening to who skips it, and opens the next pack as if he had not", () => {
  openAlbumGame(host);
  album().PlayPurchaseStore({
    packs: [
      { id: 1, ...pack(card(common), card(unknown)) },
      { id: 9, ...pack(card(common)) },
    ],
  });
  host.advance(0.2);
  const emitters = () => ["common", "rare"].map((name) => art().FirstLayer(`flipp1/${name}/pyro_`, true) !== null);
  // At 0.2 it is too early to skip, and both emitters still exist. The same press is taken at 0.6.
  expect([press("btn_skip"), emitters()]).toEqual([false, [true, true]]);
  host.advance(0.4);
  const sounds = hearAlbum(host);
  expect(press("btn_skip")).toBe(true);
  host.advance(0.4);
  const isTurned = () => !isShown("flipp1/card_shirt_HD");
  // The click is the sole sound of the skipped part. The card lies turned, one emitter is gone,
  // and the exit stays hidden while a second pack waits.
  expect([sounds.splice(0), isTurned(), emitters(), isShown("btn_exit")]).toEqual([
    ["generic_click"],
    true,
    [false, true],
    false,
  ]);
  // A second skip is refused, and continuing brings the card back face down for the next pack.
  expect([press("btn_skip"), press("btn_continue"), isTurned()]).toEqual([false, true, false]);
  host.advance(3);
  // The second pack plays its opening and flip sounds in full, and `m_cards` holds its single card
  // rather than the two of the first.
  expect([[...sounds], store().m_cards.length, press("btn_continue")]).toEqual([
    ["card_pack_opens", "card_flips_over"],
    1,
    true,
  ]);
  host.advance(1);
  // No "buypack" appears among the commands, as these packs came in with the call and weren't
  // bought with coins.
  expect([album().m_store, host.get(AlbumServer).commands.map(({ cmd }) => cmd)]).toEqual([null, ["turnpage"]]);
});
