/** How a widget writes the progress of its feature. */
export const ProgressDisplayModes = {
  Percentage: "percentage",
  /** As in "3/10". */
  Fraction: "fraction",
  ValueOnly: "value_only",
  Empty: "empty",
} as const;

export type ProgressDisplayMode = (typeof ProgressDisplayModes)[keyof typeof ProgressDisplayModes];
