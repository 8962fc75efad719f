import type { Host } from "../Host";
import type { EnginePopup } from "../popups/EnginePopup";
import { PopupQueue } from "../popups/PopupQueue";
import { EngineButton } from "../widgets/EngineButton";
import type { EngineGame } from "./EngineGame";

/** Stays at a machine until it has nothing more to do by itself, and closes the popups on the way as a player would. */
export function playOn(host: Host, machine: EngineGame) {
  const popups = host.get(PopupQueue);
  const { spin } = machine;
  const isOver = () => {
    if (popups.top) answer(popups.top);
    return spin.isCompleted && !spin.isNextDue && !machine.isBonusPlayed && !popups.top;
  };
  // Large frames, since such a visit may take long.
  host.until(isOver, 0.1);
  for (let left = 10; left; left--) host.frame(0.1);
}

function answer(popup: EnginePopup) {
  const buttons = [...popup.descendants()].filter((node) => node instanceof EngineButton);
  if (buttons.length) buttons.some((button) => button.press());
  else popup.dismiss();
}
