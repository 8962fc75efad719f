/** The tickets under which the storefront keeps purchases. */
export class Tickets {
  private count = 0;

  next(): string {
    this.count++;
    return `ticket-${this.count}`;
  }
}
