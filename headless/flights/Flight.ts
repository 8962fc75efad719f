import type { Vector } from "#engine";
import { line, PropertyAction } from "../actions/PropertyAction";
import { EngineSprite } from "../scene/EngineSprite";
import { EngineSound } from "../sound/EngineSound";

/** What is read of a flight's parameters. */
interface FlightParams {
  duration: number;
  autoDelete: boolean;
  addSoundOnPlay: boolean;
  soundPath: string;
}

/** What is read of the parameters of a balance bar. */
interface Bar {
  customEndPointX: number;
  customEndPointY: number;
}

/** Where a flight starts or ends: a sprite, a global position, or the JSON text of a balance bar's parameters. */
export type FlightPoint = EngineSprite | Vector | string;

/** A stream of elements. It reports the first and the last that lands, once each, and goes after the last. */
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
