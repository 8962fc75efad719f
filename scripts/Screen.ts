import { basename } from "node:path";
import { MainScreen } from "#headless/lobby/MainScreen";
import { EngineRoll } from "#headless/reels/EngineRoll";
import { EngineSymbol } from "#headless/reels/EngineSymbol";
import type { EngineNode } from "#headless/scene/EngineNode";
import type { EngineSprite } from "#headless/scene/EngineSprite";
import type { World } from "#headless/World";
import { EngineButton } from "#headless/widgets/EngineButton";
import { EngineLabel } from "#headless/widgets/EngineLabel";
import { grouped } from "#headless/widgets/numberText";

type SpriteClass<T> = abstract new (...args: never[]) => T;

/** Reads the headless screen as a player does: what is in front, its numbers, its buttons, what lies on the reels. */
export class Screen {
  constructor(private readonly world: World) {}

  /** The class name of the popup on top, else that of the machine or the lobby. */
  get name(): string {
    const objects = [this.front, ...this.front.children].map(({ client }) => client.active);
    return (objects.find((object) => object) ?? this.front).constructor.name;
  }

  get balance(): number {
    return Number(this.world.get(MainScreen).topPanel?.credits.text);
  }

  /** The buttons that take a press now, in front or not, unless another screen lies over them. */
  get buttons(): EngineButton[] {
    return shown(EngineButton, this.world.root).filter((button) => button.canBePressed);
  }

  get areReelsSpinning(): boolean {
    return shown(EngineRoll, this.front).some((roll) => roll.isSpinning);
  }

  /** One line with the balance and the numbers in front, and one for each row of the reels. */
  get lines(): string[] {
    const symbols = shown(EngineSymbol, this.front);
    const numbers = shown(EngineLabel, this.front)
      .filter((label) => label.name && /\d/.test(label.text) && !symbols.some((symbol) => symbol.contains(label)))
      .map((label) => `${label.name.replace(/^(num|txt)_/, "")} ${grouped(label.text)}`);
    const rows: string[][] = [];
    for (const symbol of symbols.filter(({ cell }) => cell >= 0)) {
      rows[symbol.cell] ??= [];
      rows[symbol.cell]![symbol.roll] = pictureOf(symbol).padEnd(12);
    }
    const first = [this.name.padEnd(20), `balance ${grouped(`${this.balance}`)}`, ...numbers];
    return [first.join("   "), ...rows.map((row) => row.join("").trimEnd())];
  }

  private get front(): EngineNode {
    const { popups, scenes } = this.world.root;
    return popups.children.at(-1) ?? scenes.children.at(-1) ?? scenes;
  }
}

function shown<T extends EngineSprite>(Class: SpriteClass<T>, node: EngineNode): T[] {
  return [...node.descendants()].filter((child): child is T => child instanceof Class && child.isShown);
}

/** The name of the symbol's art, and the number on the symbol, if there is one. */
function pictureOf(symbol: EngineSymbol): string {
  const look = [...symbol.layers.values()].find((layer) => layer.isActive);
  const texts = shown(EngineLabel, symbol).map((label) => label.text);
  return [basename(look?.path ?? "", ".xae"), ...texts].join(" ");
}
