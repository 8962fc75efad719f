import { kept } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

type Class = abstract new (...args: never[]) => object;

/** Registers the class, in place of an earlier one with the same id. Logs a line if the names of the two differ. */
export function registerClass(table: "games" | "features" | "collectibles", id: number | string, Class: Class) {
  const classes = kept(table, () => ({})) as Record<number | string, Class>;
  const known = classes[id];
  if (known && known.name !== Class.name) engine.LOG(`${Class.name} takes the id ${id} of ${known.name} in ${table}`);
  classes[id] = Class;
}
