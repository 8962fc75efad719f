import type { Art } from "../compositions/art";

const FOLDER = "Data/Graphics/Particles/coins_shooting_custom/";

/** One flying coin, which turns for as long as it flies. */
export const coinFlightArt: Record<string, Art> = { [`${FOLDER}coins_shooting`]: { duration: 1 } };
