import type { World } from "../World";
import { EngineGame } from "./EngineGame";
import { EngineGameScene } from "./EngineGameScene";
import { type Machine, machine } from "./machine";
import { SlotServer } from "./SlotServer";

/** Opens and closes slot machines; one is open at a time. */
export class SlotMachines {
  /** There while a machine is open or opening. */
  scene: EngineGameScene | null = null;
  private current: EngineGame | null = null;

  constructor(private readonly world: World) {
    world.get(SlotServer);
  }

  /** The open game. A game that is being deleted counts as gone. */
  get game(): EngineGame | null {
    return this.current?.isDying ? null : this.current;
  }

  /** Opens a machine in the place of the one before. It is ready some frames later. */
  open(settings: Partial<Machine> = {}): EngineGame {
    this.close();
    const scene = new EngineGameScene(this.world);
    const game = new EngineGame(this.world);
    this.scene = scene;
    this.current = game;
    this.world.root.scenes.addChild(scene);
    scene.addChild(game);
    game.open(machine(settings));
    return game;
  }

  close() {
    this.scene?.delete();
    this.scene = null;
    this.current = null;
  }
}
