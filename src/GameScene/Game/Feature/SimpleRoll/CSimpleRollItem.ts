import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** Draws an entry of a simple reel's strip. */
export class CSimpleRollItem extends CSprite {
  readonly #view: CAEPlayer;
  #index: number;
  #type: number | string;

  constructor(index: number, type: number | string, path: string) {
    super();
    this.#index = index;
    this.#type = type;
    this.#view = new CAEPlayer(path);
    this.AddChild(this.#view);
  }

  GetView(): CAEPlayer {
    return this.#view;
  }

  GetType(): number | string {
    return this.#type;
  }

  SetType(type: number | string) {
    this.#type = type;
  }

  GetIndex(): number {
    return this.#index;
  }

  SetIndex(index: number) {
    this.#index = index;
  }
}
