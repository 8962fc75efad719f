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

/** Holds an object that the client has just made for its wrapper, and not one that it has found. */
export class OwnProxy extends CProxy {
  override get isOwn(): boolean {
    return true;
  }
}
