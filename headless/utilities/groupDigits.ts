/** 1234567.5 becomes "1,234,567.5". */
export function groupDigits(value: number, fractionDigits?: number): string {
  const [whole = "", ...fraction] = (fractionDigits === undefined ? `${value}` : value.toFixed(fractionDigits)).split(
    ".",
  );
  return [whole.replace(/\B(?=(\d{3})+$)/g, ","), ...fraction].join(".");
}
