import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { keptInstance, statics } from "#CorvelFramework/Utils/kept";
import { engine, type Handle } from "#engine";

declare module "#engine/globalObjects" {
  interface Statics {
    sinkableFileManager?: SinkableFileManager;
  }
}

export const SINKABLE_DEFAULT_EXPIRATION_DAYS = 7;

/**
 * Moves large files off the device, where they are kept for some days, and brings them back when they are needed. Not
 * every engine can do that: then nothing is ever stored. No callback reaches an owner that was deleted meanwhile.
 */
export class SinkableFileManager {
  constructor(readonly proxy: CProxy | null) {}

  /** The one instance, also after a reload of the code. */
  static Get(): SinkableFileManager {
    const make = () => new SinkableFileManager(SinkableFileManager.GetNativeManager());
    return keptInstance("sinkableFileManager", SinkableFileManager, make, statics());
  }

  static GetNativeManager(): CProxy | null {
    const handle = engine.JsSinkableFileManager_Get?.();
    return handle ? new CProxy(handle) : null;
  }

  static IsOwnerAlive(owner: unknown): owner is CNode {
    return Boolean((owner as CNode | null | undefined)?.proxy?.Get());
  }

  static GuardCallback<T>(owner: CNode, callback: (value: T) => void): (value: T) => void {
    return (value) => {
      if (owner.proxy) callback(value);
    };
  }

  private get engineHandle(): Handle {
    return this.proxy!.Get()!;
  }

  IsEnabled(): boolean {
    return this.proxy ? engine.JsSinkableFileManager_IsEnabled(this.engineHandle) : false;
  }

  IsStored(path: string): boolean {
    return this.proxy ? engine.JsSinkableFileManager_IsStored(this.engineHandle, path) : false;
  }

  /** Moves a file off the device. Returns true if one of the callbacks will follow. */
  Store(
    owner: CNode,
    path: string,
    onSuccess: (path: string) => void,
    onFail: (path: string) => void,
    expirationDays = SINKABLE_DEFAULT_EXPIRATION_DAYS,
  ): boolean {
    if (!this.proxy) return false;
    if (!SinkableFileManager.IsOwnerAlive(owner)) {
      engine.LOG_ERROR(`SinkableFileManager::Store dropped, dead owner. path=${path}`);
      return false;
    }
    engine.JsSinkableFileManager_Store(
      this.engineHandle,
      handleOf(owner),
      path,
      expirationDays,
      SinkableFileManager.GuardCallback(owner, onSuccess),
      SinkableFileManager.GuardCallback(owner, onFail),
    );
    return true;
  }

  /** Brings a file back; it stays until the returned handle is deleted. */
  Pull(
    owner: CNode,
    path: string,
    onReady: (path: string) => void,
    onFail: (path: string) => void,
  ): SinkableFileHandle | null {
    if (!this.proxy) return null;
    if (!SinkableFileManager.IsOwnerAlive(owner)) {
      engine.LOG_ERROR(`SinkableFileManager::Pull dropped, dead owner. path=${path}`);
      return null;
    }
    const file = engine.JsSinkableFileManager_Pull(
      this.engineHandle,
      handleOf(owner),
      path,
      SinkableFileManager.GuardCallback(owner, onReady),
      SinkableFileManager.GuardCallback(owner, onFail),
    );
    return file ? new SinkableFileHandle(new CProxy(file)) : null;
  }

  Remove(path: string) {
    if (this.proxy) engine.JsSinkableFileManager_Remove(this.engineHandle, path);
  }
}

/** A file that was brought back. Whoever holds it deletes it when the file isn't needed any more. */
export class SinkableFileHandle {
  constructor(
    public proxy: CProxy | null,
    public releaseHook: (() => void) | null = null,
  ) {}

  IsAlive(): boolean {
    return this.proxy !== null;
  }

  GetPath(): string {
    return this.proxy ? engine.JsSinkableFileHandle_GetPath(this.proxy.Get()!) : "";
  }

  /** Releases the file once, also when `releaseHook` throws. */
  Delete() {
    const { proxy, releaseHook } = this;
    if (!proxy) return;
    this.proxy = null;
    this.releaseHook = null;
    try {
      releaseHook?.();
    } finally {
      engine.JsSinkableFileHandle_Delete(proxy.Get()!);
    }
  }
}
