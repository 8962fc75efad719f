/** Marks the objects of the host engine; no value carries it at run time. */
export declare const engineObject: unique symbol;

/** An object of the host engine. The client passes it on and never looks inside. */
export interface Handle {
  readonly [engineObject]: true;
}

/** x and y: positions, sizes, scales, anchor points. */
export type Vector = [x: number, y: number];

/** Red, green, blue and alpha from 0 to 1. */
export type Colour = [r: number, g: number, b: number, a: number];

/** What travels with an event: texts also carry JSON. */
export type EventValue = boolean | number | string;
