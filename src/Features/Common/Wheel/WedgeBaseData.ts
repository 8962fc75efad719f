/** One wedge of a prize wheel, as the server describes it. */
export class WedgeBaseData {
  /** The number of the wedge, from 1 on, in the order of the wheel. */
  id: number;
  value: number;

  constructor(wedge: { wedgeNumber: number; value: number | string }) {
    this.id = wedge.wedgeNumber;
    this.value = Number(wedge.value);
  }
}
