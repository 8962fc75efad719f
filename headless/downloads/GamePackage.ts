import { EngineObject } from "../scene/EngineObject";

const SECONDS_TO_LOAD = 1;
const SECONDS_TO_UNZIP = 1;
const TRIES = 3;

/** One slot game as a package: first it is downloaded, then unzipped. */
export class GamePackage extends EngineObject {
  id = 0;
  config: Record<string, unknown> = {};
  /** The lowest version of the client that can run it. */
  minVersion = "0";
  isHidden = false;
  isRemoved = false;
  /** How much is done, from 0 to 1. */
  loaded = 0;
  unzipped = 0;
  /** So many of the next downloads break off at their end. */
  failures = 0;
  isAtWork = false;
  readonly onUnzipped = this.handlers();
  private tries = 0;
  private readonly work = { tick: (dt: number) => this.advance(dt) };

  get isReady() {
    return this.loaded === 1 && this.unzipped === 1 && !this.isRemoved;
  }

  download() {
    if (this.unzipped === 1 || this.tries === TRIES) return;
    this.isAtWork = true;
    this.world.updates.add(this.work);
  }

  stop() {
    this.isAtWork = false;
    this.world.updates.delete(this.work);
  }

  resetTries() {
    this.tries = 0;
  }

  deleteFiles() {
    this.stop();
    this.loaded = 0;
    this.unzipped = 0;
  }

  private advance(dt: number) {
    if (this.loaded < 1) return this.load(dt);
    this.unzipped = Math.min(1, this.unzipped + dt / SECONDS_TO_UNZIP);
    if (this.unzipped < 1) return;
    this.stop();
    this.onUnzipped.run();
  }

  private load(dt: number) {
    this.loaded = Math.min(1, this.loaded + dt / SECONDS_TO_LOAD);
    if (this.loaded < 1 || !this.failures) return;
    this.failures--;
    this.loaded = 0;
    this.tries++;
    if (this.tries === TRIES) this.stop();
  }

  protected override wasDeleted() {
    this.stop();
  }
}
