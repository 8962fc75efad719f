import { AlbumServer } from "./album/AlbumServer";
import { Currencies } from "./commerce/Currencies";
import { Store } from "./commerce/Store";
import { StorefrontServer } from "./commerce/StorefrontServer";
import { Tickets } from "./commerce/Tickets";
import { Files } from "./files/Files";
import { Settings } from "./files/Settings";
import { Host } from "./Host";
import { InboxServer } from "./inbox/InboxServer";
import { PlayerAccount } from "./player/PlayerAccount";
import { SlotServer } from "./slot/SlotServer";
import { Clock } from "./utilities/Clock";
import { RandomSource } from "./utilities/RandomSource";

/** The services outside of the application, which stay the same when it closes. */
const outside = [AlbumServer, InboxServer, SlotServer, StorefrontServer, Tickets, Clock, RandomSource];

/**
 * Returns the host for the next start of the application: on the same device, with the same player and the same
 * servers. Purchases that were under way wait in the stores.
 */
export function restart(earlier: Host): Host {
  const host = new Host();
  const { world } = host;
  world.now = earlier.world.now;
  for (const Service of outside) Object.assign(host.get<object>(Service), earlier.get<object>(Service), { world });
  host.get(Files).takeOver(earlier.get(Files));
  host.get(Settings).takeOver(earlier.get(Settings));
  host.get(Store).takeOver(earlier.get(Store));
  host.get(Currencies).takeOver(earlier.get(Currencies));
  const { uid, serverBalance, accessToken, sessionToken, kezSessionToken } = earlier.get(PlayerAccount);
  const player = { uid, serverBalance, balance: serverBalance, accessToken, sessionToken, kezSessionToken };
  Object.assign(host.get(PlayerAccount), player);
  return host;
}
