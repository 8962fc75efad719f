/*
 * Builds the table of functions through which the engine's interface opens players and steers
 * them, along with their loop points and events. Playback goes to the player's timeline, either
 * directly or through the player's own methods. Handlers are kept in lists on the player or the
 * event, and notices reach them from there. Loop points are given by number or name, and `indexOf`
 * of the timeline turns both into a number.
 */
import type { CompositionPlayerOperations } from "#engine/compositionPlayer";
import { Files } from "../files/Files";
import type { EngineObject } from "../scene/EngineObject";
import { EngineSprite } from "../scene/EngineSprite";
import type { HandlerList } from "../scene/HandlerList";
import type { World } from "../World";
import { SourceKind } from "./Layer";
import { openArt, openPlayer } from "./loadArt";
import type { Player } from "./Player";
import { RewindAction } from "./RewindAction";
import { findLayers, firstSource, layersBelow } from "./search";
import type { LoopPoint } from "./Timeline";
import type { TimelineEvent } from "./TimelineEvent";

export function compositionPlayerOperations(world: World): CompositionPlayerOperations {
  // Keeps the last slash: "ui/shop/main" gives "ui/shop/". A path without a slash gives an empty
  // text, since -1 + 1 cuts at 0.
  const folderOf = (path: string) => path.slice(0, path.lastIndexOf("/") + 1);
  // One list serves all loop points of a player and passes on the number of the one concerned, so
  // each callback is wrapped in a comparison with its own number. The number is looked up once, at
  // registration. An unknown loop point adds nothing and answers false; the end of the timeline is
  // accepted by its number, but has no name.
  const hear = (
    player: Player,
    list: HandlerList<[number]>,
    loopPoint: number | string,
    listener: EngineObject,
    callback: () => void,
  ) => {
    const index = player.timeline.indexOf(loopPoint);
    if (index >= 0) list.add(listener, (told) => told === index && callback());
    return index >= 0;
  };
  // Switches every layer that the search finds under the name; if it finds none, nothing happens.
  const setActive = (player: Player, name: string, active: boolean) => {
    for (const layer of findLayers(player, name)) layer.isActive = active;
  };

  return {
    JsAEPlayer: (path) => openPlayer(world, path),
    JsAEPlayerCreateAutoDelete: (path) => {
      const player = openArt(world, path);
      // There may be no player to open, so the flag is set only on one that exists, and the caller
      // gets the empty result as it is.
      if (player) player.isAutoDelete = true;
      return player;
    },
    JsAEPlayerResourceFolderPath: folderOf,
    JsAEPlayerIsEmpty: (player: Player) => !player.composition,
    JsAEPlayerSetAutoDelete: (player: Player, autoDelete) => {
      player.isAutoDelete = autoDelete;
    },
    JsAEPlayerIsAutoDelete: (player: Player) => player.isAutoDelete,

    // The timeline looks at this flag when it reaches its end, so a change during play still
    // counts. Once it stands at the end, setting the flag doesn't start it again; that takes a
    // replay or another move.
    JsAEPlayerSetLoop: (player: Player, loop) => {
      player.timeline.isLooping = loop;
    },
    JsAEPlayerIsLoop: (player: Player) => player.timeline.isLooping,
    // Speed 0 holds the time where it is, yet the timeline doesn't count as standing.
    JsAEPlayerSetPlaybackSpeed: (player: Player, speed) => {
      player.timeline.speed = speed;
    },
    JsAEPlayerGetPlaybackSpeed: (player: Player) => player.timeline.speed,
    JsAEPlayerGetDuration: (player: Player) => player.timeline.duration,
    JsAEPlayerGetCurrentTime: (player: Player) => player.timeline.time,
    JsAEPlayerSetCurrentTime: (player: Player, time, inPlayers) => player.setTime(time, inPlayers),
    JsAEPlayerReplay: (player: Player, removeAllPointListeners) => {
      player.replay();
      if (removeAllPointListeners) player.removeLoopPointHandlers();
    },
    JsAEPLayerActionRewind: (player: Player, from, to, time) => new RewindAction(world, player, { from, to }, time),

    // The end of a play isn't remembered for later handlers, so there is no flag to reset.
    JsAEPlayerResetEventEndFlag: () => {},
    JsAEPlayerSetOnEndPlay: (player: Player, listener: EngineObject, callback, isDisposable) =>
      player.onPlayed.add(listener, callback, isDisposable),
    JsAEPlayerSetOnEndPlayUniqueHandler: (player: Player, listener: EngineObject, callback) =>
      player.onPlayed.set(listener, callback),
    JsAEPlayerRemoveEndPlayListeners: (player: Player) => player.onPlayed.clear(),

    JsAEPlayerPrevLoopPoint: (player: Player) => player.timeline.previous(),
    JsAEPlayerNextLoopPoint: (player: Player) => player.timeline.next(),
    // Can be as large as the size that the next entry answers, as the end counts as one more:
    // three loop points give the size 3 and indexes from 0 to 3.
    JsAEPlayerGetLoopPointIndex: (player: Player) => player.timeline.current,
    JsAEPlayerGetLoopPointSize: (player: Player) => player.timeline.points.length,
    // Without an index it takes the current loop point. The end has no `LoopPoint` object, so the
    // answer is null while the timeline is on its way there or stands there.
    JsAEPlayerGetLoopPoint: ({ timeline }: Player, index = timeline.current) => timeline.points[index] ?? null,
    // An unknown name gives -1, at which the array holds nothing, and so null.
    JsAEPlayerGetLoopPointByName: ({ timeline }: Player, name) => timeline.points[timeline.indexOf(name)] ?? null,
    JsAEPlayerSetLoopPointByIndex: (player: Player, index, isFast) => player.goTo(index, isFast),
    JsAEPlayerSetLoopPointByName: (player: Player, name, isFast) => player.goTo(name, isFast),
    JsAEPlayerSetOnStartLPHandler: (player: Player, loopPoint, listener: EngineObject, callback) =>
      hear(player, player.onStart, loopPoint, listener, callback),
    JsAEPlayerSetOnEndLPHandler: (player: Player, loopPoint, listener: EngineObject, callback) =>
      hear(player, player.onEnd, loopPoint, listener, callback),
    JsAEPlayerResetAllLoopPointsToDef: (player: Player, resetIndexes, removeAllListeners) => {
      if (resetIndexes) player.goTo(0, false);
      if (removeAllListeners) player.removeLoopPointHandlers();
    },

    JsAEPlayerGetCompitem: (player: Player) => player.composition,
    // Falls back to null because `JSON.stringify(undefined)` returns no text at all; a player
    // without a composition thus answers "null".
    JsAEPlayerGetJSON_UserData: (player: Player) => JSON.stringify(player.composition?.userData ?? null),
    JsAEPlayerSetLayerActiveState: setActive,
    JsAEPlayerSetLayersActiveState: (player: Player, layerNames, active) => {
      for (const name of layerNames) setActive(player, name, active);
    },
    // Without a layer name the state goes to the player's own composition, otherwise to that of
    // the first layer found. If there is no such layer, or it has no composition, the answer is
    // false.
    JsAEPlayer_SetActivateState: (player: Player, state, layerName) => {
      const owner = layerName ? findLayers(player, layerName)[0] : player;
      return owner?.composition?.activate(state) ?? false;
    },
    JsAEPlayerFirstAERotationCounter: (player: Player, name, isPath) =>
      firstSource(player, SourceKind.ET_RotationCounter, name, isPath),
    // The layers only tell whether the picture is in use. The sprite returned is a new one, so
    // changing it leaves the player as it was.
    JsAEPlayerFindTextureByName: (player: Player, name) => {
      const isThere = [...layersBelow(player)].some((layer) => layer.source?.picture === name);
      return isThere ? Object.assign(new EngineSprite(world), { picture: name }) : null;
    },
    JsAEPlayerGetFolderPath: (player: Player) => folderOf(player.path),
    // The player is listed beside its descendants so that it turns gray as well; nodes that aren't
    // sprites are passed over.
    JsAEPlayerDesaturate: (player: Player) => {
      for (const node of [player, ...player.descendants()]) if (node instanceof EngineSprite) node.isGray = true;
    },
    // Writes one empty picture for each frame of the composition: there is no screen to render them.
    JsRenderSequences_XAE_Render: (player: Player, pathSave, frameRate) => {
      // A begun frame counts as a whole one: 1.5 seconds at 25 frames give 38 files, numbered from
      // 0 to 37. A duration of 0 writes none.
      const count = Math.ceil(player.timeline.duration * frameRate);
      for (let index = 0; index < count; index++) world.get(Files).write(`${pathSave}/${index}.png`, "");
    },

    JsAELoopPointGetIndex: (point: LoopPoint) => point.index,
    JsAELoopPointGetName: (point: LoopPoint) => point.name,
    JsAELoopPointGetStartTime: (point: LoopPoint) => point.start,
    JsAELoopPointGetEndTime: (point: LoopPoint) => point.end,
    // A mark starts and ends at the same time and gives 0; a stretch from 1 to 3 gives 2.
    JsAELoopPointGetDuration: (point: LoopPoint) => point.end - point.start,
    JsAELoopPointGetWaiting: (point: LoopPoint) => point.isWaiting,

    JsAEEventGetName: (event: TimelineEvent) => event.name,
    JsAEEventGetEventTime: (event: TimelineEvent) => event.time,
    // An event made without data holds null and answers "null".
    JsAEEvent_GetData: (event: TimelineEvent) => JSON.stringify(event.data),
    JsAEEventSetOnHandler: (event: TimelineEvent, listener: EngineObject, callback) =>
      event.onPass.add(listener, callback),
    JsAEEventRemoveListeners: (event: TimelineEvent) => event.onPass.clear(),
  };
}
