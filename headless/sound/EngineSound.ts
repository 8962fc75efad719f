import { EngineNode } from "../scene/EngineNode";
import { EPSILON } from "../World";
import { Sounds } from "./Sounds";

/** A sound that plays from its creation on, wherever its node hangs. */
export class EngineSound extends EngineNode {
  file = "";
  userType = 0;
  volume = 1;
  isAutoDelete = false;
  isLooping = false;
  time = 0;
  state: "playing" | "paused" | "stopped" = "stopped";
  private readonly playing = { tick: (dt: number) => this.advance(dt) };

  get duration() {
    return this.world.get(Sounds).durationOf(this.file);
  }

  play() {
    this.state = "playing";
    this.world.timelines.add(this.playing);
  }

  pause() {
    if (this.state === "playing") this.halt("paused");
  }

  stop() {
    this.halt("stopped");
    this.time = 0;
  }

  private halt(state: "paused" | "stopped") {
    this.state = state;
    this.world.timelines.delete(this.playing);
  }

  private advance(dt: number) {
    this.time += dt;
    if (this.time < this.duration - EPSILON) return;
    if (this.isLooping) this.time -= this.duration;
    else if (this.isAutoDelete) this.delete();
    else this.stop();
  }

  protected override wasDeleted() {
    this.stop();
    super.wasDeleted();
  }
}
