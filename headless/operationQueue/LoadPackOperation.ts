import { engine } from "#engine";
import { download, unpack } from "../downloads/download";
import { Operation } from "./Operation";

/** The events of a pack, as numbers to add to `EVENT_CUSTOM_PROJECT`. */
const Event = { progress: 1, downloaded: 2, downloadFailed: 3, unpacked: 4, unpackFailed: 5 } as const;

/** Downloads an archive into a folder, unless `isLoaded`. Raises `downloaded` and `unpacked` together, once ready. */
export class LoadPackOperation extends Operation {
  url = "";
  folder = "";
  isLoaded = () => false;
  onLoaded = () => {};
  private callOff = () => {};

  start() {
    if (this.world.guard(this.isLoaded)) this.succeed();
    else this.callOff = download(this.world, this.url, (archive) => this.receive(archive));
  }

  private receive(archive: string | null) {
    if (archive === null) return this.end(Event.downloadFailed);
    this.tell(Event.progress);
    if (!unpack(this.world, archive, this.folder)) return this.end(Event.unpackFailed);
    this.world.guard(this.onLoaded);
    this.succeed();
  }

  private succeed() {
    this.tell(Event.downloaded);
    this.end(Event.unpacked);
  }

  private end(event: number) {
    this.tell(event);
    this.delete();
  }

  private tell(event: number) {
    this.raise(engine.EVENT_CUSTOM_PROJECT + event);
  }

  protected override wasDeleted() {
    this.callOff();
    super.wasDeleted();
  }
}
