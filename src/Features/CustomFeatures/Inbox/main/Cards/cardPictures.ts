import { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine, type Vector } from "#engine";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { GetEnvelopeImgLocalPath } from "#Features/CustomFeatures/Inbox/main/Provider/GetEnvelopeImgLocalPath";

type Fit = (sprite: CSprite, size: Vector) => void;

/** Shows a sprite in a place of the art; `fit` makes it as large as the place. */
export function showSprite(place: AELayer, sprite: CSprite, fit?: Fit) {
  fit?.(sprite, place.GetSize());
  place.ChangeSource(sprite, engine.ETtype.ET_Sprite);
}

/** Shows the picture that an envelope names for a part of its card. Returns false if there is no such file. */
export function showOwnPicture(place: AELayer, name: string, envelope: JEnvelope, fit?: Fit): boolean {
  const path = GetEnvelopeImgLocalPath(name, envelope);
  if (!path || !new CFile(path).IsExist()) return false;
  showSprite(place, new CSprite(path), fit);
  return true;
}

/** Plays art of the inbox in a place of the card; the path starts in the folder of the inbox. */
export function showInboxArt(place: AELayer, path: string): CAEPlayer {
  return showArt(place, Inbox.ToAbsolutePath(path));
}

export function showArt(place: AELayer, path: string): CAEPlayer {
  const player = new CAEPlayer(path);
  place.ChangeSource(player, engine.ETtype.ET_AEPlayer);
  return player;
}
