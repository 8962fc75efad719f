import { CNode } from "#CorvelFramework/CNode";

/** The base that game modules build their challenges on. */
export class CChallenge extends CNode {}
