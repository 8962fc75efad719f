import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";

const DOTS = "...";

/**
 * Breaks a text into at most `linesCountLimit` lines that are narrower than `limit` in the font of the label. A word
 * that is too wide gets its own line; the rest of its paragraph is left out. Dots stand for text left out at the end.
 */
export function SplitTextByLines(
  label: Pick<CBMFontLabel, "GetWordWidth">,
  initialText: string | null | undefined,
  limit: number,
  linesCountLimit: number,
): string[] {
  const lines: string[] = [];
  const paragraphs = initialText ? initialText.split("\n") : [];
  let words: string[] = [];
  while (paragraphs.length && lines.length < linesCountLimit) {
    words = paragraphs.shift()!.split(" ");
    let line = "";
    while (words.length && lines.length < linesCountLimit) {
      const word = words[0]!;
      if (label.GetWordWidth(line) + label.GetWordWidth(word) < limit) {
        line += `${word} `;
        words.shift();
      } else if (line) {
        lines.push(line.trim());
        line = "";
      } else {
        lines.push(word.trim());
        break;
      }
    }
    if (label.GetWordWidth(line) > 0 && lines.length < linesCountLimit) lines.push(line.trim());
  }
  const isCut = paragraphs.length > 0 || words.length > 0;
  if (isCut && lines.length) lines.push(cut(label, lines.pop()!, limit));
  return lines;
}

function cut(label: Pick<CBMFontLabel, "GetWordWidth">, line: string, limit: number): string {
  let rest = line;
  while (rest && label.GetWordWidth(rest + DOTS) > limit) rest = rest.slice(0, -2);
  return rest + DOTS;
}
