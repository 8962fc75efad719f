import { engine } from "#engine";
import type { AlbumCalls } from "#engine/client";
import type { AlbumRecord, CoinRecord } from "#servers/albums";
import { MainScreen } from "../lobby/MainScreen";
import { PlayerAccount } from "../player/PlayerAccount";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";
import type { EngineGame } from "../slot/EngineGame";
import { SlotMachines } from "../slot/SlotMachines";
import type { World } from "../World";

/** The node that the client's album wraps. */
class EngineAlbum extends EngineSprite {
  declare readonly client: ClientObjects<AlbumCalls>;
}

/** Hosts the client's collection album in a machine that has no game class of the client. */
export class AlbumHost {
  album: EngineAlbum | null = null;
  isOpen = false;
  /** The page that was shown last, counted from 0. */
  page = 0;
  coins = 0;
  newCards = 0;
  ignoresBalance = false;
  /** How often the mini challenge was asked to show its win. */
  shownWins = 0;
  private rewardGameId = 0;

  constructor(private readonly world: World) {}

  /** The machine that is open. */
  get game(): EngineGame {
    const { game } = this.world.get(SlotMachines);
    if (!game) throw new Error("No machine is open that could host an album");
    return game;
  }

  /** Gives the open machine an album with its art at the path. */
  open(path: string, data: AlbumRecord) {
    const { gloomdexAlbum } = engine.global_objects;
    const node = new EngineAlbum(this.world);
    this.game.skin.layout.addChild(node);
    this.album = node;
    this.rewardGameId = data.rewardGameId ?? 0;
    this.world.guard(() => gloomdexAlbum && new gloomdexAlbum().SetCppInit(node, path, JSON.stringify(data)));
    this.album.call("CreateCardsConfig");
  }

  /** Shows the album, as the machine's own button for it does. */
  press() {
    this.album?.call("Show", this.page + 1);
  }

  /** Takes over the server's answer to a command of the album. */
  synchronize(result: AlbumRecord | null) {
    if (!result) return;
    this.count(result);
    this.album?.call("Syncronize", result);
    if (!this.ignoresBalance) this.showBalance(result.actualBalance ?? 0);
  }

  /** Takes over the coins and the records that came with a pack from the store. */
  update(coins: CoinRecord | null, result: AlbumRecord | null) {
    if (coins) {
      this.coins = coins.collected;
      this.album?.call("ParsePots", coins);
      this.album?.call("UpdateMeterCoins");
    }
    if (!result) return;
    this.count(result);
    this.album?.call("Parse", result);
    this.album?.call("UpdateCurrentPage");
  }

  showBalance(balance: number) {
    if (balance <= 0) return;
    this.world.get(PlayerAccount).toldBalance = balance;
    this.world.get(MainScreen).showBalance(balance);
  }

  launchRewardGame() {
    this.world.later(() => this.world.get(SlotMachines).launch(this.rewardGameId));
  }

  private count({ gdCoin, newCards }: AlbumRecord) {
    this.coins = gdCoin?.collected ?? this.coins;
    this.newCards = newCards ?? this.newCards;
  }
}
