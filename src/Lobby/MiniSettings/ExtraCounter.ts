/** A number that a feature shows on the row whose title is the counter's name. */
export class ExtraCounter {
  constructor(
    readonly count: number,
    /** Whether `count` adds to the number on the menu button. */
    readonly showOnTopPanel: boolean,
  ) {}
}
