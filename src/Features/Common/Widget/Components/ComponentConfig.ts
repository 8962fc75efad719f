type Names = Record<string | number, string>;

/** A part of the art, and the names that a component uses in it. */
export interface PartConfig {
  name: string;
  /** Loop points by what they stand for. */
  breakpoints?: Names;
  /** Parts inside of it. */
  children?: Record<string, { name: string }>;
}

/** How a component of a generic widget finds and plays its art. */
export interface ComponentConfig<Props = any> {
  /** The component's player in the art of the widget. */
  root: PartConfig & {
    /** Events on its timeline. */
    events?: Names;
    /** States of its state set; `default` is the one to begin with. */
    sBoxStates?: Names;
  };
  /** The parts in that player. */
  layers?: Record<string, PartConfig>;
  /** The parts of a composition that the component loads itself. */
  dynamicLayers?: Record<string, Omit<PartConfig, "name"> & { props?: any }>;
  props?: Props;
}
