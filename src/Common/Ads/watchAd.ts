import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CAdsManager } from "#Common/Ads/CAdsManager";
import { PlayerBalance } from "#Common/PlayerBalance";
import { lastingListener } from "#Common/Utils/lastingListener";

/**
 * Shows an ad, and calls back once: `isWatched` is false when the player has not seen all of it, or when another
 * player has signed in. The screen that asks may be deleted meanwhile. Some engines don't report an ad that the player
 * leaves: then `onEnd` is called at the next `watchAd`.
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
