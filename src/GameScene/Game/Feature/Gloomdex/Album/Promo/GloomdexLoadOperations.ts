import { CCommon } from "#Common/CGameCommon";
import { SendYwtError } from "#Common/Requests/ReportEvents";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { CFolder } from "#CorvelFramework/File/CFolder";
import { COperationLoadPackCDN, eLoadPacksEvents } from "#CorvelFramework/Operations/COperationLoadPack";
import { COperationQueue } from "#CorvelFramework/Operations/COperationQueue";

const SEVERITY_DONE = 2;
const SEVERITY_FAILED = 5;

/** Downloads the art of the album's offer. A file next to the art says from which address it came. */
export class GloomdexLoadOperations extends CNode {
  readonly m_assets_download_path = "$assets/gloomdex/promo";
  m_DownloaderQueue: COperationQueue | null = null;

  Download(address: string, priority: number): COperationLoadPackCDN {
    if (!this.m_DownloaderQueue) {
      this.m_DownloaderQueue = COperationQueue.CreateOperationQueue();
      this.m_DownloaderQueue.Start();
    }
    this.CheckedPromoForDelete(address);
    const operation = new COperationLoadPackCDN(address, this.m_assets_download_path, priority);
    operation.SetCheckLoadedFunc(() => new CFile(`${operation.GetPath()}/done`).IsExist());
    operation.SetSuccessfulLoadedFunc(() => {
      this.#marker.Write(`${address}\n`);
      report(5322, "complete download and unpack gloomdex promo resources", SEVERITY_DONE);
    });
    const reportFailure = (errorId: number, what: string) => {
      const pack = `||Url: ${operation.GetUrl()}||Unpack: ${operation.GetPath()}`;
      report(errorId, `${what} gloomdex promo resources`, SEVERITY_FAILED, pack);
    };
    operation.AddHandlerForEvent(eLoadPacksEvents.eLP_failDownload, this, () => reportFailure(5324, "fail download"));
    operation.AddHandlerForEvent(eLoadPacksEvents.eLP_failUnpack, this, () => reportFailure(5325, "fail unpack"));
    this.m_DownloaderQueue.AddOperation(operation);
    return operation;
  }

  Clear() {
    this.m_DownloaderQueue?.Delete();
    this.m_DownloaderQueue = null;
  }

  DeletePromo() {
    const folder = new CFolder(this.m_assets_download_path);
    if (folder.IsExist()) folder.Delete();
  }

  /** Deletes the art if it came from another address, for an earlier offer. */
  CheckedPromoForDelete(address: string) {
    if (this.#marker.IsExist() && this.#marker.Read().split("\n")[0] !== address) this.DeletePromo();
  }

  get #marker(): CFile {
    return new CFile(`${this.m_assets_download_path}/done`);
  }
}

function report(errorId: number, what: string, severity: number, pack = "") {
  const gameId = CCommon.Get().GetCurrentGameId();
  SendYwtError(errorId, `Gloomdex : ${what}||gameId: ${gameId}${pack}`, severity);
}
