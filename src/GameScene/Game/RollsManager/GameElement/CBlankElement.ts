/*
 * Wraps the engine's blank symbol and gives out the template itself, or its proxy, where other
 * symbols make a copy.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CGameElement, type ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** The empty symbol. All cells that show it share the one object. */
export class CBlankElement extends CGameElement {
  constructor(arg: unknown, elementParams: ElementParams | null = null) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsBlankElement(arg)), elementParams);
  }

  /**
   * No new engine object arises, so a change to the returned symbol shows wherever the template is
   * used.
   */
  override GetCopy(): CBlankElement {
    return this;
  }

  override GetProxyCopy(): CProxy {
    return this.proxy!;
  }
}
