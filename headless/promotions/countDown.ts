import type { EngineLabel } from "../widgets/EngineLabel";

/** Writes the seconds that are left into a label, as long as it is there. */
export function countDown(label: EngineLabel, seconds: number, end: () => void = () => {}) {
  if (label.isDying) return;
  label.text = String(Math.max(0, Math.ceil(seconds)));
  if (seconds > 0) label.world.later(() => countDown(label, seconds - 1, end), Math.min(1, seconds));
  else end();
}
