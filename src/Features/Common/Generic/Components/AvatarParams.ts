import type { Vector } from "#engine";

export const AvatarShapeTypes = { Square: "square", Round: "round" } as const;

/** The kinds of subscriber frames that the profile feature has. */
export const AvatarSubscriptionFrameTypes = { Round: "zyphor_round", Square: "zyphor" } as const;

/** The names of the places for the picture in the art of an avatar. */
export class AvatarImageParams {
  dboxContainerName = "avatar_container";
  placeholderName = "ph_avatar";
}

/** The frame around the picture. */
export class AvatarFrameParams {
  /** The paths of compositions in place of the regular frames, for subscribers and for all others. */
  customZyphorPath = "";
  customDefaultPath = "";
  layerName = "frame";
  placeholderName = "ph_frame";
  useSubscriptionFrame = true;
  /** The names of the states that show the art's own frame, or a composition in its place. */
  sboxStateDefault = "default";
  sboxStateCustom = "custom";
}

/** How `UserAvatar` looks, and how the parts of its art are named. */
export class AvatarParams {
  /** The width and height of the picture. */
  size = 256;
  shape: (typeof AvatarShapeTypes)[keyof typeof AvatarShapeTypes] = AvatarShapeTypes.Square;
  imageParams = new AvatarImageParams();
  frameParams = new AvatarFrameParams();
  /** The name of the avatar's layer in the art of a screen: the screen looks for it, not `UserAvatar`. */
  mainLayerName = "ae_avatar";
  btnName = "btn_avatar";
  tooltipPlaceholderName = "ph_tooltip";
  spinnerScale: Vector = [2, 2];
}
