import { Host } from "./Host";

/** The engine of the running test file, made before any module of the client loads. */
export const host = new Host();
