import type { Vector } from "#engine";
import { line, PropertyAction } from "../actions/PropertyAction";
import { EngineSprite } from "../scene/EngineSprite";
import { EngineSound } from "../sound/EngineSound";

/** The parameters of a flight that the engine reads. */
interface FlightParams {
  duration: number;
  autoDelete: boolean;
  addSoundOnPlay: boolean;
  soundPath: string;
}

/** The parameters of a balance bar that the engine reads. */
interface Bar {
  customEndPointX: number;
  customEndPointY: number;
}

/** Where a flight starts or ends: a sprite, a global position, or the JSON text of a balance bar's parameters. */
export type FlightPoint = EngineSprite | Vector | string;

/** A stream of elements, such as coins. It reports when the first element has landed, and when the last one has. */
export class Flight extends EngineSprite {
  params: Partial<FlightParams> = {};
  private isPlayed = false;
  readonly onFirstLanded = this.handlers();
  readonly onLastLanded = this.handlers();

  get duration() {
    return this.params.duration ?? 2;
  }

  play(from: FlightPoint, target: FlightPoint) {
    if (this.isPlayed) return;
    this.isPlayed = true;
    this.addAction(this.movement(from, target));
    const { addSoundOnPlay, soundPath = "" } = this.params;
    if (addSoundOnPlay) {
      const sound = Object.assign(new EngineSound(this.world), { file: soundPath, isAutoDelete: true });
      this.addChild(sound);
      sound.play();
    }
    this.world.later(() => this.onFirstLanded.run(), this.duration / 2);
    this.world.later(() => this.land(), this.duration);
  }

  movement(from: FlightPoint, target: FlightPoint) {
    const way = line(this.place(target), this.place(from));
    return new PropertyAction(this.world, this, "position", way, this.duration);
  }

  private land() {
    this.onLastLanded.run();
    if (this.params.autoDelete) this.delete();
  }

  private place(point: FlightPoint): Vector {
    if (typeof point !== "string") return point instanceof EngineSprite ? point.toGlobal([0, 0]) : point;
    const { customEndPointX = 0, customEndPointY = 0 } = JSON.parse(point) as Partial<Bar>;
    const [width, height] = this.world.root.size;
    return customEndPointX || customEndPointY ? [customEndPointX, customEndPointY] : [width / 2, height];
  }
}
