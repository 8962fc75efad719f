const MAGNITUDES = ["", "K", "M", "B", "T"];

/** Digits in groups of three: 1234567.5 reads 1,234,567.5. */
export function grouped(text: string): string {
  const [whole = "", ...fraction] = text.split(".");
  return [whole.replace(/\B(?=(\d{3})+$)/g, ","), ...fraction].join(".");
}

/** The short form with a letter for the magnitude: 1234567 reads 1.23M. */
export function shortForm(num: number): string {
  const magnitude = Math.min(MAGNITUDES.length - 1, Math.floor(Math.log10(Math.max(1, Math.abs(num))) / 3));
  return `${Math.trunc(num / 1000 ** magnitude / 0.01 + Math.sign(num) * 1e-6) / 100}${MAGNITUDES[magnitude]}`;
}

export function withoutEndZeros(text: string): string {
  return text.includes(".") ? text.replace(/\.?0+$/, "") : text;
}
