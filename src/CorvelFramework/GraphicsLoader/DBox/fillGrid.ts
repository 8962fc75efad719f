import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { fillBox } from "#CorvelFramework/GraphicsLoader/DBox/fillBox";

/** As `fillBox`, line by line: the items of the box are lines, and each has a box of cells in its layer `rowName`. */
export function fillGrid(
  box: AELayer,
  rowName: string,
  countInRow: number,
  count: number,
  fill: (cell: AELayer, index: number) => void,
) {
  fillBox(box, Math.ceil(count / countInRow), (line, row) => {
    const first = row * countInRow;
    const cells = Math.min(countInRow, count - first);
    fillBox(line.FirstLayer(rowName)!, cells, (cell, at) => fill(cell, first + at));
  });
}
