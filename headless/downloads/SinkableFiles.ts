import { Files } from "../files/Files";
import { EngineNode } from "../scene/EngineNode";
import { EngineObject } from "../scene/EngineObject";

const DAY = 24 * 60 * 60;

/** A file that was put back to its path, from which it is removed when this object is deleted. */
export class PulledFile extends EngineObject {
  path = "";

  protected override wasDeleted() {
    this.world.get(Files).delete(this.path);
  }
}

/** Moves files off the device's storage, and keeps each for some days, in which `pull` can put it back. */
export class SinkableFiles extends EngineNode {
  isEnabled = true;
  private readonly stored = new Map<string, { text: string; until: number }>();

  has(path: string): boolean {
    return this.world.now < (this.stored.get(path)?.until ?? 0);
  }

  store(path: string, days: number): boolean {
    const files = this.world.get(Files);
    if (!this.isEnabled || !files.exists(path)) return false;
    this.stored.set(path, { text: files.read(path), until: this.world.now + days * DAY });
    files.delete(path);
    return true;
  }

  /** Puts the file back to its path in a later frame. */
  pull(path: string, ready: () => void): PulledFile | null {
    const file = this.stored.get(path);
    if (!file || !this.has(path)) return null;
    const pulled = Object.assign(new PulledFile(this.world), { path });
    this.world.later(() => {
      if (pulled.isDeleted) return;
      this.world.get(Files).write(path, file.text);
      ready();
    });
    return pulled;
  }

  remove(path: string) {
    this.stored.delete(path);
  }
}
