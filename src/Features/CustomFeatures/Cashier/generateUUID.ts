/** Returns a random id of 32 digits, for one opening of the store. */
export function generateUUID(): string {
  let clock = Date.now();
  return "xxxxxxxxxxxx4xxxyxxxxxxxxxxxxxxx".replace(/[xy]/g, (place) => {
    const digit = Math.floor((clock + Math.random() * 16) % 16);
    clock = Math.floor(clock / 16);
    return (place === "x" ? digit : (digit & 7) | 8).toString(16);
  });
}
