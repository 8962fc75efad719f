import { CVyq } from "#Common/CVyq";
import { StringWithDotsFromDouble } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";

/** The points of the loyalty programme that a purchase for this price brings. */
export function statusPointsText(cost: number): string {
  return `+${StringWithDotsFromDouble(Math.floor(CVyq.GetStatusPointsForPrice(cost)), true)}`;
}
