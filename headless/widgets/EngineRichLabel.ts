import type { TextRun } from "#engine/labels";
import { EngineSprite } from "../scene/EngineSprite";

/** A label made of runs, each with its own font, scale, offset and colour. */
export class EngineRichLabel extends EngineSprite {
  runs: TextRun[] = [];

  get text(): string {
    return this.runs.map((run) => run.text).join("");
  }
}
