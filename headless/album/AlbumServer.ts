import { Tickets } from "../commerce/Tickets";
import type { Item } from "../commerce/transaction";
import { Environment } from "../environment/Environment";
import { type Answer, type Call, Server } from "../network/Server";
import { PlayerAccount } from "../player/PlayerAccount";
import { BONUS_ADDRESS } from "../slot/protocol";
import type { World } from "../World";

/** One command as the client has sent it. */
export interface AlbumCommand {
  cmd: string;
  gameId: number;
  lastVersion: number;
  pageId?: number;
  itemId?: number;
  token?: string;
}

interface AlbumReward {
  type: number;
  value: number;
  additionalwin?: number;
  [entry: string]: unknown;
}

interface AlbumResult {
  /** What the player has won with his cards; coins, where the type says so. */
  rewards?: AlbumReward[];
  [entry: string]: unknown;
}

/** Types that are coins, unless the reward is for a page. */
const COINS = [1, 3];
const PAGE = 3;

/** The items that are card packs, with what a payment for them makes the client do. */
export const PACK_ACTIONS: Record<number, string> = { 1600031: "GLOOMDEX_PACK", 1600103: "QUINDARA_PACK" };

/**
 * The game server's side of the collection album. It pays the rewards of the packs that `packs` holds, and keeps coins
 * and version of the album.
 */
export class AlbumServer {
  readonly commands: AlbumCommand[] = [];
  /** What the packs bring that the player buys or reveals, in this order. */
  readonly packs: AlbumResult[] = [];
  /** What each pack holds that is paid for in a store. */
  paidPack: AlbumResult = {};
  /** The tokens of those that nobody has revealed yet. */
  readonly paidTokens = new Set<string>();
  /** What the packs cost, where the client asks for it. */
  prices: AlbumResult = {};
  /** Seconds until an answer comes, by commands. */
  delays: Record<string, number> = {};
  /** Errors that come in place of the next answers. */
  readonly errors: { code: number; message: string }[] = [];
  coins = 0;
  version = 1;
  newCards = 0;

  constructor(private readonly world: World) {
    world.get(Server).hosts.push((call) => this.answer(call));
    // The client asks the application for the address.
    world.get(Environment).parameters.gameserver = new URL(BONUS_ADDRESS).origin;
  }

  /** A card pack is paid for: answers what the client has to do. */
  sell({ skuId }: Item): object[] {
    const id = PACK_ACTIONS[skuId];
    if (!id) return [];
    const token = `pack ${this.world.get(Tickets).next()}`;
    this.paidTokens.add(token);
    return [{ id, data: { token } }];
  }

  reset() {
    this.commands.length = 0;
    this.packs.length = 0;
    this.errors.length = 0;
    Object.assign(this, { prices: {}, delays: {}, coins: 0, version: 1, newCards: 0 });
  }

  private answer({ method, address, body }: Call): Answer | undefined {
    const request = method === "POST" ? { address, ...JSON.parse(body || "{}") } : queryOf(address);
    if (request.address !== BONUS_ADDRESS || request.cmd !== "feature") return undefined;
    const { cmd, gameId, params } = JSON.parse(request.params);
    this.commands.push({ cmd, gameId, ...params[0] });
    const error = this.errors.shift();
    return {
      json: error ? { error, result: {} } : { result: this.resultOf(cmd, params[0]?.token) },
      delay: this.delays[cmd],
    };
  }

  private resultOf(cmd: string, token: string): AlbumResult {
    if (cmd === "packsprice") return this.prices;
    if (cmd === "turnpage") return this.state;
    if (this.paidTokens.delete(token)) return this.open(this.paidPack);
    return cmd === "revealfrompurchase" ? { packs: [], ...this.open() } : this.open();
  }

  private open(pack = this.packs.shift() ?? {}): AlbumResult {
    const player = this.world.get(PlayerAccount);
    for (const { type, source_type, value, additionalwin = 0 } of pack.rewards ?? []) {
      if (COINS.includes(type) && source_type !== PAGE) player.serverBalance += value + additionalwin;
    }
    this.version++;
    return { ...this.state, ...pack };
  }

  private get state() {
    const { coins, version: lastVersion, newCards } = this;
    const actualBalance = this.world.get(PlayerAccount).serverBalance;
    return { gdCoin: { collected: coins }, newCards, actualBalance, lastVersion };
  }
}

/** Earlier clients send all of a command in its address. */
function queryOf(text: string): { address: string; cmd?: string; params: string } {
  const [address = "", query] = text.split("?");
  return { address, ...Object.fromEntries(new URLSearchParams(query)) } as ReturnType<typeof queryOf>;
}
