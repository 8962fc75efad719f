import type { Handle } from "#engine";

/** Holds one handle of the host engine, exactly as the engine gave it. */
export class CProxy {
  constructor(readonly proxy: Handle | null) {}

  Get(): Handle | null {
    return this.proxy;
  }

  get isOwn(): boolean {
    return false;
  }
}

/** Holds the handle of an object that the client has just made. Its wrapper calls `SetJsObject` at once. */
export class OwnProxy extends CProxy {
  override get isOwn(): boolean {
    return true;
  }
}
