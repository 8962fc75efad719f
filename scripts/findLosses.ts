import { engine } from "#engine";
import { AlbumServer } from "#headless/album/AlbumServer";
import { Currencies, GEMS } from "#headless/commerce/Currencies";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { Settings } from "#headless/files/Settings";
import type { Host } from "#headless/Host";
import { InboxServer } from "#headless/inbox/InboxServer";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { EngineNumberLabel } from "#headless/widgets/EngineNumberLabel";
import { SPINS_GAME } from "./playground";

/**
 * Compares what the player has and sees with what the servers know. Returns a line for each difference. `badge` is
 * the number of letters that the client shows.
 */
export function findLosses(host: Host, badge: number): string[] {
  const { balance, serverBalance } = host.get(PlayerAccount);
  const { boughtRewards } = host.get(SlotMachines);
  const panel = host.get(MainScreen).topPanel!;
  const gems = host.get(Currencies).account(GEMS);
  const gemLabel = [...panel.descendants()].find(({ name }) => name === "gem_balance");
  const [bonus] = host
    .get(InboxServer)
    .granted.flatMap(({ data }) => data?.bonusId ?? [])
    .slice(-1);
  const differences: [what: string, is: unknown, expected: unknown][] = [
    ["coins that he has", balance, serverBalance],
    ["coins that he sees", panel.credits.num, balance],
    ["gems that he has", gems.known, gems.server],
    ["gems that he sees", gemLabel instanceof EngineNumberLabel ? gemLabel.num : gems.known, gems.known],
    ["bought free spins that have yet to begin", boughtRewards, 0],
    ["paid card packs that nobody has opened", host.get(AlbumServer).paidTokens.size, 0],
    ["letters in the inbox", badge, countMail(host)],
    ["the free spins that he was given", bonus && keptBonus(host), bonus],
  ];
  return differences.flatMap(([what, is, expected]) =>
    is === expected ? [] : `${what}: ${is} instead of ${expected}`,
  );
}

function countMail(host: Host): number {
  const { InboxOffer } = engine.eKezActiveOfferTypeId;
  const offers = host.get(StorefrontServer).offers.filter(({ offerTypeId }) => offerTypeId === InboxOffer);
  return host.get(InboxServer).waiting.length + offers.length;
}

/** The id of the free spins with which the machine will begin. */
function keptBonus(host: Host): number | undefined {
  const kept = host.get(Settings).values.get(`GiftFreeSpinsBonusId_${SPINS_GAME}`);
  return kept === undefined ? undefined : Number(kept);
}
