import { EngineSprite } from "../scene/EngineSprite";

/** An animated figure. It only keeps its settings, since nobody sees it move. */
export class Skeleton extends EngineSprite {
  attachments: Record<string, string> = {};
  animation = { name: "", isLooping: false, mixDuration: 0 };
}

/** A video. It only keeps its settings. */
export class Video extends EngineSprite {
  url = "";
  scaleType = 0;
}
