import { EngineNode } from "../scene/EngineNode";
import { EPSILON, type Ticking, type World } from "../World";
import { Sounds } from "./Sounds";

/** A sound from a file. It plays also while its node is outside of the scene. */
export class EngineSound extends EngineNode implements Ticking {
  file = "";
  userType = 0;
  volume = 1;
  isAutoDelete = false;
  isLooping = false;
  time = 0;
  state: "playing" | "paused" | "stopped" = "playing";

  constructor(world: World) {
    super(world);
    world.timelines.add(this);
  }

  get duration() {
    return this.world.get(Sounds).durationOf(this.file);
  }

  play() {
    this.state = "playing";
  }

  pause() {
    if (this.state === "playing") this.state = "paused";
  }

  stop() {
    this.state = "stopped";
    this.time = 0;
  }

  tick(dt: number) {
    if (this.state !== "playing") return;
    this.time += dt;
    if (this.time < this.duration - EPSILON) return;
    if (this.isLooping) this.time -= this.duration;
    else if (this.isAutoDelete) this.delete();
    else this.stop();
  }
}
