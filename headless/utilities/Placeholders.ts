/** Fills the placeholders of texts: `{name}` stands for the value of that name. */
export class Placeholders {
  /** The values that hold for the whole application. */
  common: Record<string, unknown> = {};

  fill(text: string, values = this.common): string {
    return text.replace(/\{(\w+)\}/g, (placeholder, name) => String(values[name] ?? placeholder));
  }

  fillOffer(text: string, offerText: string): string {
    const offer = JSON.parse(offerText);
    return this.fill(text, { ...offer, offerPrice: offer?.basePrice ?? offer?.cost });
  }
}
