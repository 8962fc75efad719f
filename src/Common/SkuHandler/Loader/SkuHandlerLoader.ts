import { CCommon } from "#Common/CGameCommon";
import type { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { CFolder } from "#CorvelFramework/File/CFolder";
import { COperationLoadPack, eLoadPacksEvents } from "#CorvelFramework/Operations/COperationLoadPack";
import { COperationQueue } from "#CorvelFramework/Operations/COperationQueue";
import { engine } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";

const FOLDER = "$assets/sku_handler/";
const LIST = `${FOLDER}list.json`;
const LIFE_DAYS = 12;

/**
 * Downloads icons as packs, where the engine doesn't look after such files itself. Each pack gets a folder of its own
 * with a marker file that says when it expires; a start of the client after that deletes it.
 */
export class SkuHandlerLoader {
  /** In seconds. */
  _liveTime = LIFE_DAYS * FeatureUtils.SECONDS_IN_ONE_DAY;
  /** The folders of the packs, as the list file has them. */
  list: string[] = [];

  constructor(readonly node: CNode) {}

  startDownload(url: string, onComplete?: (path: string) => void, onError?: (url: string) => void) {
    const operation = this._downloadImage(url);
    if (!operation) return this._failDonwload(url, onError);
    const { eLP_completeDownload, eLP_failDownload, eLP_failUnpack } = eLoadPacksEvents;
    operation
      .AddHandlerForEvent(eLP_completeDownload, this.node, () => {
        this._donwloadComplete(operation.GetPath(), onComplete);
      })
      .AddHandlerForEvent(eLP_failDownload, this.node, () => this._failDonwload(url, onError))
      .AddHandlerForEvent(eLP_failUnpack, this.node, () => this._failUnPack(url, onError));
    const queue = COperationQueue.CreateOperationQueue();
    queue.AddOperation(operation);
    queue.Start();
  }

  /** Null for an address that names no folder: the pack would lie among the others' folders. */
  _downloadImage(url: string): COperationLoadPack | null {
    const [name] = url.slice(url.lastIndexOf("/") + 1).split(".");
    if (!name) return null;
    const operation = new COperationLoadPack(url, `${FOLDER}${name}/`, engine.eDownloadPriority.eDP_High);
    const marker = () => markerOf(operation.GetPath());
    operation.SetCheckLoadedFunc(() => marker().IsExist());
    operation.SetSuccessfulLoadedFunc(() => {
      const timestamp = CCommon.Get().GetServerTime() + this._liveTime;
      if (!marker().IsExist()) marker().Write(JSON.stringify({ timestamp }));
    });
    return operation;
  }

  _donwloadComplete(path: string, onComplete?: (path: string) => void) {
    if (!this.list.includes(path)) {
      this.list.push(path);
      this._writeList();
    }
    onComplete?.(path);
  }

  _failDonwload(url: string, onError?: (url: string) => void) {
    engine.LOG(`Sku Handler: failDownload ${url}`);
    onError?.(url);
  }

  _failUnPack(url: string, onError?: (url: string) => void) {
    engine.LOG(`Sku Handler: : failUnpack ${url}`);
    onError?.(url);
  }

  _writeList() {
    try {
      if (!new CFile(LIST).Write(JSON.stringify(this.list))) throw new Error("not written");
    } catch (error) {
      engine.LOG(`Sku Handler list error = ${error}`);
    }
  }

  /** Deletes the packs that have expired. */
  checkList() {
    const list = new CFile(LIST);
    if (!list.IsExist()) return;
    try {
      const paths: unknown = JSON.parse(list.Read());
      if (!Array.isArray(paths)) throw new Error("not a list");
      this.list = paths;
    } catch (error) {
      logCheck(error);
    }
    for (const path of [...this.list]) this._checkDone(path);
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
    this.list = this.list.filter((other) => other !== path);
    this._writeList();
  }
}

function markerOf(folder: string): CFile {
  return new CFile(`${folder}done.json`);
}

function logCheck(error: unknown) {
  engine.LOG(`Sku Handler checkList error = ${error}`);
}
