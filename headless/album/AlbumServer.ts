import type { AlbumAnswer, AlbumCommand, AlbumCommandParameters, AlbumRecord, QuindaraRecord } from "#servers/albums";
import type { PurchaseAction } from "#servers/purchases";
import { Tickets } from "../commerce/Tickets";
import type { Item } from "../commerce/transaction";
import { Environment } from "../environment/Environment";
import { type Answer, type Call, Server } from "../network/Server";
import { PlayerAccount } from "../player/PlayerAccount";
import { BONUS_ADDRESS } from "../slot/protocol";
import type { World } from "../World";

/** One command as the client has sent it. */
type SentCommand = Pick<AlbumCommand, "cmd" | "gameId"> & AlbumCommandParameters;

/** The types of rewards that are coins, unless their `source_type` is `PAGE`. */
const COINS = [1, 3];
const PAGE = 3;

/** The actions that the client gets for a sold card pack, by the SKU of the pack. */
export const PACK_ACTIONS: Record<number, string> = { 1600031: "GLOOMDEX_PACK", 1600103: "QUINDARA_PACK" };

/**
 * The game server's side of the collection album. It pays the rewards of each opened pack, and keeps coins and version
 * of the album.
 */
export class AlbumServer {
  readonly commands: SentCommand[] = [];
  /** The contents of the next packs, in this order; a pack that `sell` has sold holds `paidPack`. */
  readonly packs: QuindaraRecord[] = [];
  /** The contents of each pack that is paid for in a store. */
  paidPack: QuindaraRecord = {};
  /** The tokens of paid packs that nobody has revealed yet. */
  readonly paidTokens = new Set<string>();
  /** What the packs cost: the answer to the command "packsprice". */
  prices: QuindaraRecord = {};
  /** Seconds until an answer comes, by commands. */
  delays: Record<string, number> = {};
  /** Errors that come in place of the next answers. */
  readonly errors: { code: number; message: string }[] = [];
  coins = 0;
  version = 1;
  newCards = 0;

  constructor(private readonly world: World) {
    world.get(Server).hosts.push((call) => this.answer(call));
    // The client reads the server's address from the common parameters.
    world.get(Environment).parameters.gameserver = new URL(BONUS_ADDRESS).origin;
  }

  /** Sells a card pack, and returns the client's actions for it; none for other items. */
  sell({ skuId }: Item): PurchaseAction[] {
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
    const { cmd, gameId, params }: AlbumCommand = JSON.parse(request.params);
    this.commands.push({ cmd, gameId, ...params[0] });
    const error = this.errors.shift();
    const json: AlbumAnswer = error ? { error, result: {} } : { result: this.resultOf(cmd, params[0].token) };
    return { json, delay: this.delays[cmd] };
  }

  private resultOf(cmd: AlbumCommand["cmd"], token = ""): QuindaraRecord {
    if (cmd === "packsprice") return this.prices;
    if (cmd === "turnpage") return this.state;
    if (this.paidTokens.delete(token)) return this.open(this.paidPack);
    return cmd === "revealfrompurchase" ? { packs: [], ...this.open() } : this.open();
  }

  private open(pack = this.packs.shift() ?? {}): QuindaraRecord {
    const player = this.world.get(PlayerAccount);
    for (const { type, source_type, value, additionalwin = 0 } of pack.rewards ?? []) {
      if (COINS.includes(type) && source_type !== PAGE) player.serverBalance += value + additionalwin;
    }
    this.version++;
    return { ...this.state, ...pack };
  }

  private get state(): AlbumRecord {
    const { coins, version: lastVersion, newCards } = this;
    const actualBalance = this.world.get(PlayerAccount).serverBalance;
    return { gdCoin: { collected: coins }, newCards, actualBalance, lastVersion };
  }
}

/** Reads a command in its older form, which has the whole command in the address. */
function queryOf(text: string): { address: string; cmd?: string; params: string } {
  const [address = "", query] = text.split("?");
  return { address, ...Object.fromEntries(new URLSearchParams(query)) } as ReturnType<typeof queryOf>;
}
