/** How a widget writes the progress of its feature. */
export const ProgressDisplayModes = {
  Percentage: "percentage",
  /** The points of all points. */
  Fraction: "fraction",
  ValueOnly: "value_only",
  Empty: "empty",
} as const;

export type ProgressDisplayMode = (typeof ProgressDisplayModes)[keyof typeof ProgressDisplayModes];
