/** One entry of a strip. Entries of one type may be shown by the same item, one after the other. */
export class CSimpleRollSequenceDef {
  uData: any = null;

  constructor(
    /** The place on the strip. */
    public index: number,
    public type: number | string,
    /** The path of the composition that draws the entry. */
    public xaePath: string,
  ) {}

  SetUserData(data: any) {
    this.uData = data;
  }

  GetUserData(): any {
    return this.uData;
  }
}

/** The strip of a simple reel. */
export class CSimpleRollSequence {
  readonly #entries: CSimpleRollSequenceDef[] = [];

  AddElement(index: number, type: number | string, path: string): CSimpleRollSequenceDef {
    const entry = new CSimpleRollSequenceDef(index, type, path);
    this.#entries.push(entry);
    return entry;
  }

  GetSequence(): CSimpleRollSequenceDef[] {
    return this.#entries;
  }
}
