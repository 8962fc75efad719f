/** Makes one of the engine's enumerations: numbers its names from `first` on. */
export function numbered<Name extends string>(names: readonly Name[], first = 0): Record<Name, number> {
  return Object.fromEntries(names.map((name, index) => [name, first + index])) as Record<Name, number>;
}
