import { CCommon } from "#Common/CGameCommon";
import { inPortions } from "#Common/SkuHandler/Loader/inPortions";
import type { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { CFolder } from "#CorvelFramework/File/CFolder";
import { COperationLoadPack, eLoadPacksEvents } from "#CorvelFramework/Operations/COperationLoadPack";
import { COperationQueue } from "#CorvelFramework/Operations/COperationQueue";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { engine } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";

const FOLDER = "$assets/sku_handler/";
const LIST = `${FOLDER}list.json`;
const LIFE_DAYS = 12;
/** Seconds until a changed list is written, with all downloads that end meanwhile. */
const LIST_DELAY = 1;

/** Returns the folder for the pack of an address, or null for an address without a file name. */
export function packFolder(url: string): string | null {
  const [name] = url.slice(url.lastIndexOf("/") + 1).split(".");
  return name ? `${FOLDER}${name}/` : null;
}

/**
 * Downloads icons as packs on Android, where the engine doesn't look after such files itself. Each pack gets a folder
 * of its own, with a marker file that says when the pack expires. Expired packs are deleted after the next start of the
 * client, before their icons are asked for.
 */
export class SkuHandlerLoader {
  /** How long a pack is kept, in seconds. */
  _liveTime = LIFE_DAYS * FeatureUtils.SECONDS_IN_ONE_DAY;
  readonly #folders = new Set<string>();
  /** The folders whose packs may have expired before this start. */
  readonly #unchecked = new Set<string>();
  /** The addresses whose packs have come since the start. */
  readonly #loaded = new Set<string>();
  #willWriteList = false;

  constructor(readonly node: CNode) {}

  /** The folders of the packs, as the list file has them. */
  get list(): string[] {
    return [...this.#folders];
  }

  /** Whether the pack of an address has come since the start. If so, it stays until the client ends. */
  hasLoaded(url: string): boolean {
    return this.#loaded.has(url);
  }

  startDownload(url: string, onComplete?: (path: string) => void, onError?: (url: string) => void) {
    const operation = this._downloadImage(url);
    if (!operation) return this._failDonwload(url, onError);
    const { eLP_completeDownload, eLP_failDownload, eLP_failUnpack } = eLoadPacksEvents;
    operation
      .AddHandlerForEvent(eLP_completeDownload, this.node, () => {
        this.#loaded.add(url);
        this._donwloadComplete(operation.GetPath(), onComplete);
      })
      .AddHandlerForEvent(eLP_failDownload, this.node, () => this._failDonwload(url, onError))
      .AddHandlerForEvent(eLP_failUnpack, this.node, () => this._failUnPack(url, onError));
    const queue = COperationQueue.CreateOperationQueue();
    queue.AddOperation(operation);
    queue.Start();
  }

  _downloadImage(url: string): COperationLoadPack | null {
    const folder = packFolder(url);
    if (!folder) return null;
    const operation = new COperationLoadPack(url, folder, engine.eDownloadPriority.eDP_High);
    const path = operation.GetPath();
    this.#checkOnce(path);
    const marker = markerOf(path);
    operation.SetCheckLoadedFunc(() => marker.IsExist());
    operation.SetSuccessfulLoadedFunc(() => {
      const timestamp = CCommon.Get().GetServerTime() + this._liveTime;
      if (!marker.IsExist()) marker.Write(JSON.stringify({ timestamp }));
    });
    return operation;
  }

  _donwloadComplete(path: string, onComplete?: (path: string) => void) {
    if (!this.#folders.has(path)) {
      this.#folders.add(path);
      this.#writeListSoon();
    }
    onComplete?.(path);
  }

  _failDonwload(url: string, onError?: (url: string) => void) {
    engine.LOG(`Sku Handler: failDownload ${url}`);
    onError?.(url);
  }

  _failUnPack(url: string, onError?: (url: string) => void) {
    engine.LOG(`Sku Handler: : failUnpack ${url}`);
    this.#loaded.delete(url);
    onError?.(url);
  }

  _writeList() {
    try {
      if (new CFile(LIST).Write(JSON.stringify(this.list)) === false) throw new Error("not written");
    } catch (error) {
      engine.LOG(`Sku Handler list error = ${error}`);
    }
  }

  /** Deletes the packs that have expired, some of them in each frame. */
  checkList() {
    const list = new CFile(LIST);
    if (!list.IsExist()) return;
    try {
      const paths: unknown = JSON.parse(list.Read());
      if (!Array.isArray(paths)) throw new Error("not a list");
      for (const path of paths) this.#folders.add(path);
    } catch (error) {
      logCheck(error);
    }
    for (const path of this.#folders) this.#unchecked.add(path);
    inPortions(this.node, this.list, (path) => this.#checkOnce(path));
  }

  #checkOnce(path: string) {
    if (this.#unchecked.delete(path)) this._checkDone(path);
  }

  _checkDone(path: string) {
    const marker = markerOf(path);
    if (!marker.IsExist()) return;
    try {
      const time = Number(JSON.parse(marker.Read()).timestamp);
      if (time) this._checkTime(time, path);
    } catch (error) {
      logCheck(error);
    }
  }

  _checkTime(time: number, path: string) {
    if (time > CCommon.Get().GetServerTime()) return;
    new CFolder(path).Delete();
    this.#folders.delete(path);
    this.#writeListSoon();
  }

  #writeListSoon() {
    if (this.#willWriteList) return;
    this.#willWriteList = true;
    const write = () => {
      this.#willWriteList = false;
      this._writeList();
    };
    this.node.AddAction(ACTION_WAIT_AND_RUN_EVENT(LIST_DELAY, this.node, write));
  }
}

function markerOf(folder: string): CFile {
  return new CFile(`${folder}done.json`);
}

function logCheck(error: unknown) {
  engine.LOG(`Sku Handler checkList error = ${error}`);
}
