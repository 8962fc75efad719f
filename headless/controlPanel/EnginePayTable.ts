import { engine, type engineObject, type Handle, type Vector } from "#engine";
import type { PaytableCalls } from "#engine/client";
import { RunEventAction, SequenceAction } from "../actions/basicActions";
import { line, PropertyAction } from "../actions/PropertyAction";
import { SourceKind } from "../compositions/Layer";
import { openPlayer } from "../compositions/loadArt";
import type { Player } from "../compositions/Player";
import { findSources } from "../compositions/search";
import { Environment } from "../environment/Environment";
import { Files } from "../files/Files";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import { EngineButton } from "../widgets/EngineButton";

const FOLDER = "Data/Graphics/Game/PayTable";

/** The server's description of the pages. */
export interface PayTableInfo {
  pages?: { title?: string }[];
}

/** One page with its art. */
export class PayTablePage implements Handle {
  declare readonly [engineObject]: true;

  constructor(
    readonly payTable: EnginePayTable,
    readonly sprite: Player,
    /** The position of the sprite when the page is shown. */
    readonly place: Vector,
  ) {}
}

/** The pages that explain a machine. One page is shown at a time, and slides into view. */
export class EnginePayTable extends EngineSprite {
  declare readonly client: ClientObjects<PaytableCalls>;
  override isVisible = false;
  pages: PayTablePage[] = [];
  /** The number of the page shown, from 0. */
  number = 0;
  /** The art around the pages. */
  readonly resources = openPlayer(this.world, `${FOLDER}/paytable.xae`);
  /** Moves a page into view when the player turns to it; `entrance` moves the whole paytable. */
  slide = new SequenceAction(this.world);
  private entrance = new SequenceAction(this.world);

  constructor(world: World) {
    super(world);
    this.addChild(this.resources);
    this.button("btn_left")?.onPress.add(this, () => this.step("PrevPage", () => this.turn(-1)));
    this.button("btn_right")?.onPress.add(this, () => this.step("NextPage", () => this.turn(1)));
    this.button("btn_back")?.onPress.add(this, () => this.step("BackToGame", () => this.close()));
  }

  button(name: string): EngineButton | null {
    const [button] = findSources(this.resources, SourceKind.ET_Button, name);
    return button instanceof EngineButton ? button : null;
  }

  // Pages

  /** Makes the pages that the server describes, in the engine's own layout. */
  describe(info: PayTableInfo | null) {
    const layout = this.world.root.isLandscape ? "page_sys_horizontal" : "page_sys_vertical";
    for (const { title = "" } of info?.pages ?? []) {
      const page = this.addPage(`${FOLDER}/dynamic_paytable/${layout}.xae`, [1, 1], [0, 0]);
      for (const label of findSources(page.sprite, SourceKind.ET_Text, "title")) Object.assign(label, { text: title });
    }
  }

  addPage(path: string, scale: Vector, place: Vector): PayTablePage {
    const layout = openPlayer(this.world, this.world.get(Environment).fullPath(path));
    const sprite = Object.assign(layout, { scale: [...scale], position: [...place] });
    const page = new PayTablePage(this, sprite, place);
    this.pages.push(page);
    this.addChild(sprite);
    this.showOnly();
    return page;
  }

  /** Deletes a page. The page shown stays in view, unless it is the deleted one. */
  remove(page: PayTablePage) {
    const place = this.pages.indexOf(page);
    if (place < 0) return;
    this.pages.splice(place, 1);
    page.sprite.delete();
    if (place < this.number || this.number === this.pages.length) this.number = Math.max(0, this.number - 1);
    this.showOnly();
  }

  clear() {
    for (const page of [...this.pages]) this.remove(page);
  }

  /** Puts all pages side by side. */
  spread() {
    const [width] = this.world.root.size;
    for (const [index, { sprite, place }] of this.pages.entries()) {
      sprite.position = [place[0] + index * width, place[1]];
      sprite.isVisible = true;
    }
  }

  /** Puts the pages back into their places, and shows only the current one. */
  showOnly() {
    this.slide.delete();
    for (const [index, { sprite, place }] of this.pages.entries()) {
      sprite.position = [...place];
      sprite.isVisible = index === this.number;
    }
    this.step("UpdateButtons", () => this.updateButtons());
  }

  // Turning, opening and closing

  /** Turns to the next page or the one before, if there is one. */
  turn(pages: 1 | -1) {
    const next = this.pages[this.number + pages];
    const last = this.pages[this.number];
    if (!next || !last) return;
    this.number += pages;
    this.showOnly();
    last.sprite.isVisible = true;
    this.slide = this.slideIn(next.sprite, next.place, pages > 0 ? "left" : "right", () => {
      last.sprite.isVisible = false;
    });
  }

  goTo(index: number) {
    if (!this.pages[index]) return;
    this.number = index;
    this.showOnly();
  }

  updateButtons() {
    const [left, right] = [this.button("btn_left"), this.button("btn_right")];
    for (const button of [left, right]) if (button) button.isVisible = this.pages.length > 1;
    left?.setEnabled(this.number > 0);
    right?.setEnabled(this.number < this.pages.length - 1);
  }

  open() {
    if (this.isVisible) return;
    this.isVisible = true;
    this.goTo(0);
    this.entrance = this.slideIn(this, [0, 0], "up");
  }

  close() {
    if (!this.isVisible) return;
    this.entrance.delete();
    this.entrance = this.slideIn(this, [0, 0], "down", () => {
      this.isVisible = false;
    });
  }

  /** Moves a sprite as the transform file for this screen says, whose positions are relative to `[x, y]`. */
  private slideIn(sprite: EngineSprite, [x, y]: Vector, movement: Movement, then = () => {}) {
    const { from, to, seconds } = readTransform(this.world.get(Files).read(this.transformFile(movement)));
    const at = ([dx, dy]: Vector): Vector => [x + dx, y + dy];
    sprite.position = at(from);
    const slide = new SequenceAction(this.world, [
      new PropertyAction(this.world, sprite, "position", line(at(to)), seconds),
      new RunEventAction(this.world, then),
    ]);
    sprite.addAction(slide);
    return slide;
  }

  private transformFile(movement: Movement): string {
    const { world } = this;
    const screen = `${engine.IPhone ? "iphone" : "ipad"}_${movement}.xml`;
    const nearSquare = `${FOLDER}/animations/near_square_${screen}`;
    if (world.get(Environment).isNearSquare(false) && world.get(Files).exists(nearSquare)) return nearSquare;
    return `${FOLDER}/animations/${world.root.isLandscape ? "" : "ver_"}${screen}`;
  }
}

type Movement = "left" | "right" | "up" | "down";

/** Reads the duration of a movement, and its first and last position, from a transform file. */
function readTransform(text: string) {
  const number = (name: string) => Number(new RegExp(`<transform [^>]*${name}="([^"]*)"`).exec(text)?.[1] ?? 0);
  const keys = [...text.matchAll(/<key time="([^"]*)" value="([^",]*),([^"]*)"/g)].map((key) =>
    key.slice(1).map(Number),
  );
  const positions = keys.filter(([time = 0]) => time >= 0).map(([, x = 0, y = 0]): Vector => [x, y]);
  return {
    from: positions[0] ?? [0, 0],
    to: positions.at(-1) ?? ([0, 0] as Vector),
    seconds: number("duration") / (number("speed") || 1),
  };
}
