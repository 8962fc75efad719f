/*
 * Answers a machine's album calls by turning them into reads and writes on one `AlbumHost`, which
 * is taken from the world once and shared by the returned functions. Store updates and
 * synchronization arrive as JSON text and are parsed here, so malformed text throws before the
 * host is reached.
 */
import type { GloomdexOperations } from "#engine/gloomdex";
import type { World } from "../World";
import { AlbumHost } from "./AlbumHost";

export function gloomdexOperations(world: World): GloomdexOperations {
  const host = world.get(AlbumHost);

  return {
    JsGloomdexBase: () => host.game,
    JsGloomdexBase_SetIgnoreSyncronize: (_game, value) => {
      host.ignoresBalance = value;
    },
    // The answer is one above the stored page: after a change to page 3, it is 4.
    JsGloomdexBase_OpenProperAlbumPage: () => host.page + 1,
    JsGloomdexBase_OnPageChangedCallback: (_game, newPage) => {
      host.page = newPage;
    },
    JsGloomdexBase_ParseUpdateFromStore: (_game, collected, feature) =>
      host.update(JSON.parse(collected), JSON.parse(feature)),
    JsGloomdexBase_UpdateBalance: (_game, balance) => host.showBalance(balance),
    JsGloomdexBase_LoadGameReward: () => host.launchRewardGame(),
    JsGloomdexBase_SyncronizeWithData: (_game, response) => host.synchronize(JSON.parse(response)),

    JsGloomdexAlbum_RunOpenAlbumHandler: () => {
      host.isOpen = true;
    },
    // The machine waits for `JsGloomdexAlbum_RunCloseAlbumHandler`, which the album calls when it has closed.
    JsGloomdexAlbum_RunHideAlbumHandler: () => {},
    JsGloomdexAlbum_RunCloseAlbumHandler: (_album, newCards) => {
      host.isOpen = false;
      host.newCards = newCards;
    },
    // Writes the same field as `JsGloomdexBase_OnPageChangedCallback`, so the later of the two
    // calls decides the page.
    JsGloomdexAlbum_RunPageChangedCallbacks: (_album, page) => {
      host.page = page;
    },

    JsMiniGloomdexChallengeStartShowWinAnimation: () => {
      host.shownWins++;
    },
  };
}
