import { AlbumServer } from "#headless/album/AlbumServer";
import { openAlbumGame, prepareAlbumGame } from "#headless/album/albumGame";
import { coins, pack } from "#headless/album/albumPlayer";
import { openQuindaraGame } from "#headless/album/quindaraGame";
import { balanceBarArt } from "#headless/art/balanceBars";
import { buyAllPromotionArt } from "#headless/art/buyAllPromotion";
import { controlPanelArt } from "#headless/art/controlPanel";
import { coralReef, coralReefArt } from "#headless/art/coralReef";
import { coinFlightArt } from "#headless/art/flights";
import { gemBalanceArt } from "#headless/art/gemBalance";
import { inboxArt } from "#headless/art/inbox";
import { lobbyArt } from "#headless/art/lobby";
import { miniSettingsArt } from "#headless/art/miniSettings";
import { adPromotionArt, promotionArt } from "#headless/art/promotions";
import { purchasePopupArt } from "#headless/art/purchasePopups";
import { quindaraFiles } from "#headless/art/quindara";
import { topPanelArt } from "#headless/art/topPanel";
import { stockStore } from "#headless/commerce/stockStore";
import { GamePackages } from "#headless/downloads/GamePackages";
import { Environment } from "#headless/environment/Environment";
import type { Host } from "#headless/Host";
import { InboxServer } from "#headless/inbox/InboxServer";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Configuration } from "#headless/network/Configuration";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { Ads } from "#headless/promotions/Ads";
import { SlotMachines } from "#headless/slot/SlotMachines";

/** The machine of the free spins that are sold or given away. */
export const SPINS_GAME = 80;
/** The package with the art of the second album. */
const SECOND_ALBUM = 255;
const CHAT = "https://chat/";

/** Sets up the art and the servers for everything that a player may open. */
export function buildPlayground(host: Host) {
  const { balance, serverBalance } = host.get(PlayerAccount);
  prepareAlbumGame(host);
  Object.assign(host.get(PlayerAccount), { balance, serverBalance });
  host.art({ ...lobbyArt, ...topPanelArt, ...miniSettingsArt, ...controlPanelArt, ...coralReefArt, ...inboxArt });
  host.art({ ...promotionArt, ...adPromotionArt, ...buyAllPromotionArt, ...purchasePopupArt });
  host.art({ ...balanceBarArt, ...gemBalanceArt, ...coinFlightArt });
  stockStore(host);
  // Makes the server before the client asks it for mail.
  host.get(InboxServer);
  const { rewards, ...cards } = pack(coins(700));
  host.get(AlbumServer).paidPack = { packs: [{ id: 1, ...cards }], rewards };
  host.get(Ads).cooldown = 0;
  host.get(GamePackages).declare(SECOND_ALBUM, { files: quindaraFiles }).install();
  host.get(SlotMachines).installed.set(SECOND_ALBUM, {});
  const game = { loaded: 1, unzipped: 1, config: { description: "Reef", engine_id: coralReef.engineId } };
  host.get(GamePackages).declare(SPINS_GAME, game);
  host.get(SlotMachines).installed.set(SPINS_GAME, coralReef);
  host.get(Server).answer("GET", CHAT, { text: "page" });
  host.get(Server).answer("GET", "left.png", { text: "picture" });
  Object.assign(host.get(Environment).parameters, {
    vipchat: { web_client_url: CHAT, gw_url: "https://gw", min_version: "1.0.0" },
  });
  host.get(Configuration).variations.deliver("vip_chat", { isAvailable: true, js_min_version: "1.0.0" });
}

export type OpenMachine = (host: Host) => unknown;

/** The machines with an album. */
export const albumMachines: OpenMachine[] = [
  (host) => openAlbumGame(host),
  (host) => openQuindaraGame(host, { rewardGameId: SECOND_ALBUM }),
];

export const machines: OpenMachine[] = [(host) => host.get(MainScreen).lobby!.openGame(coralReef), ...albumMachines];
