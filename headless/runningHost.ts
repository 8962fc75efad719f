import { Host } from "./Host";

/** The engine of the running test file; it stands before any module of the client loads. */
export const host = new Host();
