import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CAdsManager } from "#Common/Ads/CAdsManager";
import { PlayerBalance } from "#Common/PlayerBalance";
import { lastingListener } from "#Common/Utils/lastingListener";

/**
 * Shows an ad, and tells once whether the player has watched it who was there when it began. The screen that asks may go
 * meanwhile. An ad that the player leaves need not have a notice: then the next one ends it.
 */
export function watchAd(show: () => void, onEnd: (isWatched: boolean) => void) {
  const player = new PlayerBalance();
  const ad = lastingListener("waits for the end of an ad");
  let isShown = false;
  ad.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => onEnd(isShown && player.isShown));
  CAdsManager.SetOnShowedEvent(ad, () => {
    isShown = true;
    ad.Delete();
  });
  CAdsManager.SetOnDidFailToDisplayAdEvent(ad, () => ad.Delete());
  show();
}
