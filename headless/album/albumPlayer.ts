import { engine } from "#engine";
import type { AlbumRewardRecord } from "#servers/albums";
import { cardId } from "../art/album";
import type { Host } from "../Host";
import { PlayerAccount } from "../player/PlayerAccount";
import { PopupQueue } from "../popups/PopupQueue";
import type { EngineGame } from "../slot/EngineGame";
import { SlotServer } from "../slot/SlotServer";
import { EngineButton } from "../widgets/EngineButton";
import { pearls } from "./albumGame";

// What a player of a machine with an album wins, does, hears and finds

/** A reward of coins, for the first set of the first page unless `more` says otherwise. */
export const coins = (value: number, more: Partial<AlbumRewardRecord> = {}): AlbumRewardRecord => ({
  source_id: 10,
  source_type: 2,
  type: 1,
  value,
  ...more,
});

/** A pack with one new card, and the rewards for that. */
export const pack = (...rewards: AlbumRewardRecord[]) => ({
  sets: [{ id: 10, completed: rewards.length > 0, cards: [{ id: cardId(1), quantity: 1, status: "new" }] }],
  rewards,
});

/** Waits for the next popup, and presses its button. Returns the name of the client's class for the popup. */
export function collect(host: Host, button = "btn_collect"): string {
  const popups = host.get(PopupQueue);
  host.until(() => popups.top?.isOpen);
  const popup = popups.top!;
  const name = popup.client.active?.constructor.name ?? "";
  const buttons = [...popup.descendants()].filter((node) => node instanceof EngineButton);
  buttons.find((node) => node.name === button)?.press();
  host.until(() => popups.top !== popup);
  return name;
}

/** Returns a list that gets the names of the album's sounds as they come. */
export function hearAlbum(host: Host): string[] {
  const sounds: string[] = [];
  const play = engine.JsSoundOAL;
  host.replace("JsSoundOAL", (file, ...args) => {
    const [, name] = /album\/sounds\/(\w+)/.exec(file) ?? [];
    if (name) sounds.push(name);
    return play(file, ...args);
  });
  return sounds;
}

/** Tries one more spin, and returns the troubles, such as a locked panel or a wrong balance. */
export function findTroubles(host: Host, machine: EngineGame): string[] {
  const { panel, skin, spin } = machine;
  const account = host.get(PlayerAccount);
  host.advance(1);
  const troubles: Record<string, boolean> = {
    "The panel is locked": panel!.isLocked,
    "A popup is open": host.get(PopupQueue).top !== null,
    "The balance was not that of the server": account.balance !== account.serverBalance,
    "Something takes no touches": ![panel!, skin.layout, machine].every((part) => part.isTouchable),
  };
  host.get(SlotServer).results.push(pearls(host, []));
  panel!.pressSpin();
  troubles["No spin begins"] = spin.isCompleted;
  host.advance(4);
  troubles["The spin does not end"] = !spin.isCompleted;
  troubles["The balance is not that of the server"] = account.balance !== account.serverBalance;
  return Object.keys(troubles).filter((trouble) => troubles[trouble]);
}
