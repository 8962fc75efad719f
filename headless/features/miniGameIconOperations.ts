/*
 * Puts the icon of a mini game on a node and passes on the calls that load the icon, open its game
 * or play it. The icon itself holds the parameters, the art, the sneak peek and the handlers.
 * Parameters cross this border as JSON text: they are parsed when set and written out again when
 * read.
 */
import type { MiniGameIconOperations } from "#engine/miniGameIcon";
import { Player } from "../compositions/Player";
import type { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import type { EngineButton } from "../widgets/EngineButton";
import { MiniGameIcon } from "./MiniGameIcon";

export function miniGameIconOperations(world: World): MiniGameIconOperations {
  return {
    JsMiniGameIcon: (node: EngineNode) => {
      const icon = new MiniGameIcon(world);
      // Only a `Player` is kept as art; for other nodes it is null. The icon becomes a child of
      // the node in both cases.
      icon.art = node instanceof Player ? node : null;
      node.addChild(icon);
      return icon;
    },
    JsMiniGameIcon_Setup: (icon: MiniGameIcon) => icon.load(),
    JsMiniGameIcon_SetParams: (icon: MiniGameIcon, params) => {
      icon.params = JSON.parse(params);
    },
    JsMiniGameIcon_GetParams: (icon: MiniGameIcon) => JSON.stringify(icon.params),
    JsMiniGameIcon_SetSneakpeekPlayer: (icon: MiniGameIcon, player: EngineSprite) => {
      icon.sneakPeek = player;
    },
    // Nobody sees the progress of a download here.
    JsMiniGameIcon_SetDownloadPlayer: () => {},
    // A press of the outer button runs the same `play` as `JsMiniGameIcon_PlayGame`, with the icon
    // as the listener.
    JsMiniGameIcon_SetExternalPlayButton: (icon: MiniGameIcon, button: EngineButton) =>
      button.onPress.add(icon, () => icon.play()),
    JsMiniGameIcon_GetResources: (icon: MiniGameIcon) => icon.art,
    JsMiniGameIcon_IsIconDownloaded: (icon: MiniGameIcon) => icon.isLoaded,
    // Gets no image as an argument, but runs the same `load` as the setup.
    JsMiniGameIcon_ChangeGameImage: (icon: MiniGameIcon) => icon.load(),
    JsMiniGameIcon_HideSneakPeek: (icon: MiniGameIcon) => {
      if (icon.sneakPeek) icon.sneakPeek.isVisible = false;
    },
    JsMiniGameIcon_GoToGame: (icon: MiniGameIcon) => icon.open(),
    JsMiniGameIcon_PlayGame: (icon: MiniGameIcon) => icon.play(),
    JsMiniGameIcon_OnGameIsReadyHandler: (icon: MiniGameIcon, listener: EngineObject, callback) =>
      icon.onGameReady.add(listener, callback),
    JsMiniGameIcon_OnIconLoadedHandler: (icon: MiniGameIcon, listener: EngineObject, callback) =>
      icon.onLoaded.add(listener, callback),
  };
}
