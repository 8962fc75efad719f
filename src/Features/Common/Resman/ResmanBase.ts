import type { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { type LoaderBase, ResmanLoaderStatus } from "#Features/Common/Resman/LoaderBase";

/**
 * Everything remote that a screen needs before it opens. Fill `loaders`, listen, and call `download`; another call
 * starts failed loaders again. The set is complete when the loader that ends last succeeds, even if others failed.
 */
export class ResmanBase {
  loaders: LoaderBase[] = [];
  status: number = ResmanLoaderStatus.None;
  onCompleteHandler: JEvent;
  /** Raised for each loader that fails, with its message. */
  onFailHandler: JEvent;
  readonly #heard = new Set<LoaderBase>();
  #isStarting = false;

  constructor(readonly owner: CNode) {
    this.onCompleteHandler = new JEvent(owner);
    this.onFailHandler = new JEvent(owner);
  }

  get isLoading(): boolean {
    return this.status === ResmanLoaderStatus.Loading;
  }

  get isSuccess(): boolean {
    return this.status === ResmanLoaderStatus.Success;
  }

  get isFail(): boolean {
    return this.status === ResmanLoaderStatus.Fail;
  }

  download() {
    this.status = ResmanLoaderStatus.Loading;
    this.#isStarting = true;
    let last: LoaderBase | undefined;
    for (const loader of this.loaders) {
      if (loader.isSuccess) continue;
      this.#listenTo(loader);
      if (loader.isLoading) continue;
      loader.download();
      last = loader;
    }
    this.#isStarting = false;
    // A loader may end inside its `download`, before the next one has started: the set is checked only now.
    if (last?.isSuccess) this.#checkSuccess();
  }

  #listenTo(loader: LoaderBase) {
    if (this.#heard.has(loader)) return;
    this.#heard.add(loader);
    loader.onSuccesHandler.AddEventListener(this.owner, () => this.#checkSuccess());
    loader.onFailHandler.AddEventListener(this.owner, (message) => this.#fail(message));
  }

  #checkSuccess() {
    if (this.#isStarting || this.isSuccess || this.loaders.some((loader) => loader.isLoading)) return;
    this.status = ResmanLoaderStatus.Success;
    this.onCompleteHandler.RunEvent();
  }

  #fail(message: string) {
    this.status = ResmanLoaderStatus.Fail;
    this.onFailHandler.RunEvent(message);
  }
}
