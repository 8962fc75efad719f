import type { Vector } from "#engine";

export const AvatarShapeTypes = { Square: "square", Round: "round" } as const;

/** The kinds of subscriber frames that the profile feature has. */
export const AvatarSubscriptionFrameTypes = { Round: "zyphor_round", Square: "zyphor" } as const;

/** Where the picture of an avatar goes in its art. */
export class AvatarImageParams {
  dboxContainerName = "avatar_container";
  placeholderName = "ph_avatar";
}

/** The frame around it. */
export class AvatarFrameParams {
  /** Compositions in place of the usual frames, for subscribers and for everybody else. */
  customZyphorPath = "";
  customDefaultPath = "";
  layerName = "frame";
  placeholderName = "ph_frame";
  useSubscriptionFrame = true;
  /** The states with the art's own frame, and with a composition as the frame. */
  sboxStateDefault = "default";
  sboxStateCustom = "custom";
}

/** How `UserAvatar` looks, and what its art is called. */
export class AvatarParams {
  /** The edge of the picture. */
  size = 256;
  shape: (typeof AvatarShapeTypes)[keyof typeof AvatarShapeTypes] = AvatarShapeTypes.Square;
  imageParams = new AvatarImageParams();
  frameParams = new AvatarFrameParams();
  /** The avatar's layer in the art of a screen, for the screen itself. */
  mainLayerName = "ae_avatar";
  btnName = "btn_avatar";
  tooltipPlaceholderName = "ph_tooltip";
  spinnerScale: Vector = [2, 2];
}
