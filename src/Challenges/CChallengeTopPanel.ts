import { CChallenge } from "#Challenges/CChallenge";

/** A challenge that is shown in the top panel. */
export class CChallengeTopPanel extends CChallenge {}
