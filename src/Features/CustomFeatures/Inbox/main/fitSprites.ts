import type { CSprite } from "#CorvelFramework/CSprite";

/** Stretches a sprite to exactly this size. */
export function ScaleSpriteToFit(sprite: CSprite, [toWidth, toHeight]: readonly [number, number]) {
  const [width, height] = sprite.GetSize();
  sprite.SetScale([toWidth / width, toHeight / height]);
}

/** Makes a sprite as large as fits into this size; it keeps its proportions. */
export function ScaleSpriteToFitProportionally(sprite: CSprite, [toWidth, toHeight]: readonly [number, number]) {
  const [width, height] = sprite.GetSize();
  const scale = Math.min(toWidth / width, toHeight / height);
  sprite.SetScale([scale, scale]);
}
