type Names = Record<string | number, string>;

/** A part of the art, and the names that a component uses in it. */
export interface PartConfig {
  name: string;
  /** The names of loop points, by the keys that the component uses, such as "show". */
  breakpoints?: Names;
  /** The parts inside this part. */
  children?: Record<string, { name: string }>;
}

/** How a component of a generic widget finds and plays its art. */
export interface ComponentConfig<Props = any> {
  /** The component's player in the art of the widget. */
  root: PartConfig & {
    /** The names of events on the player's timeline. */
    events?: Names;
    /** The names of the player's states; `default` is the first one that it shows. */
    sBoxStates?: Names;
  };
  /** The parts inside the player `root`. */
  layers?: Record<string, PartConfig>;
  /** The compositions that the component loads itself. Their parts are the `children`. */
  dynamicLayers?: Record<string, Omit<PartConfig, "name"> & { props?: any }>;
  props?: Props;
}
