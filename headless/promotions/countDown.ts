import type { EngineLabel } from "../widgets/EngineLabel";

/** Counts down the seconds in a label, and calls `end` at 0. Stops when the label is deleted. */
export function countDown(label: EngineLabel, seconds: number, end: () => void = () => {}) {
  if (label.isDying) return;
  label.text = String(Math.max(0, Math.ceil(seconds)));
  if (seconds > 0) label.world.later(() => countDown(label, seconds - 1, end), Math.min(1, seconds));
  else end();
}
