import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CAdsManager } from "#Common/Ads/CAdsManager";
import { PlayerBalance } from "#Common/PlayerBalance";
import { lastingListener } from "#Common/Utils/lastingListener";

/**
 * Shows an ad, and tells once whether the player has watched it; another one who has signed in meanwhile has not. The
 * screen that asks may go before that. An engine may say nothing of an ad that the player leaves: then the next ad ends it.
 */
export function watchAd(show: () => void, onEnd: (isWatched: boolean) => void) {
  const player = new PlayerBalance();
  const ad = lastingListener("waits for the end of an ad");
  let isShown = false;
  ad.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => onEnd(isShown && player.isSignedIn));
  CAdsManager.SetOnShowedEvent(ad, () => {
    isShown = true;
    ad.Delete();
  });
  CAdsManager.SetOnDidFailToDisplayAdEvent(ad, () => ad.Delete());
  show();
}
