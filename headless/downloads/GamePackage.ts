import { Files } from "../files/Files";
import { EngineObject } from "../scene/EngineObject";

const SECONDS_TO_LOAD = 1;
const SECONDS_TO_UNZIP = 1;
const TRIES = 3;

/** One slot game as a package: first it is downloaded, then unzipped. */
export class GamePackage extends EngineObject {
  id = 0;
  config: Record<string, unknown> = {};
  /** The lowest version of the client that can run the game. */
  minVersion = "0";
  /** The texts of the package's files, by their paths in its folder. */
  files: Record<string, string> = {};
  isHidden = false;
  isRemoved = false;
  /** How much of the package is downloaded, and how much of it is unzipped, from 0 to 1. */
  loaded = 0;
  unzipped = 0;
  /** How many of the next downloads fail at their end. */
  failures = 0;
  readonly onUnzipped = this.handlers();
  private tries = 0;
  private readonly work = { tick: (dt: number) => this.advance(dt) };

  get isReady() {
    return this.loaded === 1 && this.unzipped === 1 && !this.isRemoved;
  }

  get isAtWork() {
    return this.world.updates.has(this.work);
  }

  download() {
    if (this.unzipped < 1 && this.tries < TRIES) this.world.updates.add(this.work);
  }

  stop() {
    this.world.updates.delete(this.work);
  }

  resetTries() {
    this.tries = 0;
  }

  /** Puts the package on the device at once. */
  install(): this {
    this.stop();
    this.loaded = 1;
    this.unzipped = 1;
    for (const [path, text] of Object.entries({ ...this.files, done: "" })) {
      this.world.get(Files).write(`${this.folder}/${path}`, text);
    }
    return this;
  }

  deleteFiles() {
    this.stop();
    this.loaded = 0;
    this.unzipped = 0;
    this.world.get(Files).deleteFolder(this.folder);
  }

  private get folder(): string {
    return `$Games/${this.id}`;
  }

  private advance(dt: number) {
    if (this.loaded < 1) return this.load(dt);
    this.unzipped = Math.min(1, this.unzipped + dt / SECONDS_TO_UNZIP);
    if (this.unzipped < 1) return;
    this.install();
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
