/*
 * Wraps one paytable page held by the engine, keeping just its proxy and asking the engine for the
 * rest.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { engine, type Handle } from "#engine";

/** One page of a paytable. */
export class CPTPage {
  constructor(public proxy: CProxy) {}

  get engineHandle(): Handle {
    return this.proxy.Get()!;
  }

  get m_page(): CSprite {
    return new CSprite(new CProxy(engine.JsCPTPageGetSprite(this.engineHandle)));
  }

  RemovePage() {
    // Pages behind this one move down an index.
    engine.JsCPTPageRemovePage(this.engineHandle);
  }
}
