import { EngineSprite } from "../scene/EngineSprite";

/** Keeps what it is told to show; nobody sees it move. */
export class Skeleton extends EngineSprite {
  attachments: Record<string, string> = {};
  animation = { name: "", isLooping: false, mixDuration: 0 };
}

/** Keeps what it is told to play. */
export class Video extends EngineSprite {
  url = "";
  scaleType = 0;
}
