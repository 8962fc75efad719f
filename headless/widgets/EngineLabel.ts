import type { Vector } from "#engine";
import { EngineSprite } from "../scene/EngineSprite";

const CHARACTER: Vector = [20, 40];

/** A text in one bitmap font, in which every character takes the same room. */
export class EngineLabel extends EngineSprite {
  text = "";
  alignment = 0;
  /** Longer lines are broken between words; 0 leaves them as they are. */
  lineWidth = 0;

  /** The room that the text takes, without the label's scale. */
  get textSize(): Vector {
    const lines = this.lineWidth ? brokenLines(this.text, this.lineWidth) : this.text.split("\n");
    return [Math.max(...lines.map(widthOf)), lines.length * CHARACTER[1]];
  }

  /** Makes the label smaller until its text fits; it never grows. A limit of 0 is none. */
  shrinkTo(limits: Vector, isOnlyWidth = false) {
    const { textSize, scale } = this;
    const shares = limits.map((limit, axis) => (limit > 0 ? limit / (textSize[axis]! * scale[axis]!) : 1));
    const factor = Math.min(1, ...shares);
    this.scale = [this.scale[0] * factor, this.scale[1] * (isOnlyWidth ? 1 : factor)];
  }

  /** Breaks the text into at most `count` lines; dots stand for what is cut off. */
  breakWithDots(width: number, count: number) {
    const lines = brokenLines(this.text, width);
    if (lines.length > count) {
      const last = lines[count - 1] ?? "";
      const room = Math.max(0, Math.floor(width / CHARACTER[0]) - 3);
      lines.splice(Math.max(0, count - 1), lines.length, `${last.slice(0, room)}...`);
    }
    this.text = lines.join("\n");
  }
}

export function widthOf(text: string): number {
  return Math.max(...text.split("\n").map((line) => line.length)) * CHARACTER[0];
}

/** The lines of a text, broken between words where they are too wide. A word that is too wide stays whole. */
function brokenLines(text: string, width: number): string[] {
  return text.split("\n").flatMap((paragraph) => {
    const lines: string[] = [];
    for (const word of paragraph.split(" ")) {
      const line = lines.length ? `${lines.at(-1)} ${word}` : word;
      if (lines.length && widthOf(line) <= width) lines[lines.length - 1] = line;
      else lines.push(word);
    }
    return lines;
  });
}
