import { Environment } from "../environment/Environment";
import { MainScreen } from "../lobby/MainScreen";
import { EngineNode } from "../scene/EngineNode";
import { alive } from "../scene/EngineObject";
import type { World } from "../World";
import { EngineGame } from "./EngineGame";
import { EngineGameScene } from "./EngineGameScene";
import { type Machine, machine } from "./machine";
import { SlotServer } from "./SlotServer";

/** Opens and closes slot machines; one is open at a time. */
export class SlotMachines {
  /** The scene of the machine that is open or opening. */
  scene: EngineGameScene | null = null;
  /** The machines that rewards and links may open, by game id. */
  readonly installed = new Map<number, Partial<Machine>>();
  /** Purchases of free spins whose machine the client has yet to open. */
  boughtRewards = 0;
  /** Raises the events of every game once more, for listeners to all of them. */
  readonly events = new EngineNode(this.world);
  /** Whether the client may keep what it has parsed of a spin. */
  isSpinDataKept = true;

  private current: EngineGame | null = null;

  constructor(private readonly world: World) {
    world.get(SlotServer);
  }

  /** The open game; null from the start of its deletion. */
  get game(): EngineGame | null {
    return alive(this.current);
  }

  /** Opens a machine in the place of the one before. It is ready some frames later. */
  open(settings: Partial<Machine> = {}): EngineGame {
    this.close();
    const { world } = this;
    world.root.removeWidgets();
    this.scene = new EngineGameScene(world);
    this.current = new EngineGame(world);
    world.root.scenes.addChild(this.scene);
    this.scene.addChild(this.current);
    const opened = machine(settings);
    world.get(Environment).currentGameId = opened.gameId;
    this.current.open(opened);
    world.get(MainScreen).topPanel?.renewMenu();
    return this.current;
  }

  /** Opens an installed machine for a link or a reward. */
  launch(gameId: number) {
    const machine = this.installed.get(gameId);
    if (machine) this.open({ ...machine, gameId });
  }

  /** Opens the game of a reward, whose free spins begin at once. */
  playReward({ rewardResult, skuData, data }: Record<string, { gameId?: number; amount?: number } | undefined>) {
    const { gameId = 0, amount = 1 } = rewardResult ?? skuData ?? data ?? {};
    this.boughtRewards--;
    this.world.get(SlotServer).giveFreeSpins(amount);
    this.launch(gameId);
  }

  close() {
    if (this.scene) this.world.root.removeWidgets();
    this.scene?.delete();
    this.scene = null;
    this.current = null;
  }
}
