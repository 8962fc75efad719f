import type { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";

/** How far a loader, or a set of them, has come. */
export const ResmanLoaderStatus = Object.freeze({ None: 0, Loading: 1, Success: 2, Fail: 3 });

/** One remote resource that a screen needs. Subclasses request it in `download`, then call `onSuccess` or `onFail`. */
export class LoaderBase {
  _status: number = ResmanLoaderStatus.None;
  /** Raised with the resource. */
  onSuccesHandler: JEvent;
  /** Raised with a message that says what went wrong. */
  onFailHandler: JEvent;

  /** Once the owner is deleted, nothing is called back. */
  constructor(readonly owner: CNode) {
    this.onSuccesHandler = new JEvent(owner);
    this.onFailHandler = new JEvent(owner);
  }

  get isSuccess(): boolean {
    return this._status === ResmanLoaderStatus.Success;
  }

  get isLoading(): boolean {
    return this._status === ResmanLoaderStatus.Loading;
  }

  download() {
    this._status = ResmanLoaderStatus.Loading;
  }

  onSuccess(response: unknown) {
    this._status = ResmanLoaderStatus.Success;
    this.onSuccesHandler.RunEvent(response);
  }

  onFail(message: string) {
    this._status = ResmanLoaderStatus.Fail;
    this.onFailHandler.RunEvent(message);
  }
}
