/** One reward as a marketing handler shows it. */
export class MetaItemParams {
  amount: number;

  /** `additional`: what else the handler says, such as texts and whether the item may be merged with others. */
  constructor(
    readonly skuId: any,
    readonly skuData: any,
    readonly path: string,
    amount: unknown,
    readonly additional: Record<string, any> | null = null,
  ) {
    this.amount = Number(amount);
  }

  merge(other: MetaItemParams) {
    this.amount += Number(other.amount);
  }
}
