import { type Playable, playerOf, showPart, showPlayed } from "#CorvelFramework/GraphicsLoader/play";
import { FeatureUtils } from "#Features/Common/FeatureUtils";

export { playerOf };

/** Plays from the loop point to the next one; without one of that name, from where the player is. */
export function playLoopPoint(target: Playable, loopPoint: string) {
  FeatureUtils.PlayLoopPoint(playerOf(target), loopPoint);
}

export function setLoopPoint(target: Playable, loopPoint: string) {
  showPart(target, loopPoint);
}

/** Shows at once what `playLoopPoint` ends with. */
export function snapToLoopPoint(target: Playable, loopPoint: string) {
  showPlayed(target, loopPoint);
}

export function replay(target: Playable) {
  playerOf(target)?.Replay();
}
