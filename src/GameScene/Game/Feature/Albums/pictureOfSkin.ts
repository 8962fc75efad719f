import { CSprite } from "#CorvelFramework/CSprite";
import type { CSpriteFBO } from "#CorvelFramework/Graphics/FBO/CSpriteFBO";
import { CastToSprite } from "#CorvelFramework/Utils/CastTo";
import type { CGame } from "#GameScene/CGame";

/** The part of the skin that isn't activated again with the others when the picture is deleted. */
const OWN_STATE = "ACTIVE_ELEMENTS";

/**
 * Puts one picture in the place of everything in the game's skin but the album, so that nothing behind the album has to
 * be drawn. When the picture is deleted, the skin is shown again. Null when there is nothing to take a picture of.
 */
export function pictureOfSkin(game: CGame, album: CSprite): CSpriteFBO | null {
  const skin = game.GetSkin();
  const layer = skin.FirstSprite(game.GetIsFreeSpin() ? "GR_SKIN_FS" : "GR_SKIN");
  if (!layer) return null;
  const others = (parent: CSprite) =>
    parent.GetChildren().flatMap((child) => (child.IsEqual(album) ? [] : (CastToSprite(child) ?? [])));

  layer.SetActive(true);
  const copy = new CSprite().SetPosition(layer.GetPosition()).SetSize(layer.GetSize()).SetScale(layer.GetScale());
  skin.AddChild(copy);
  const taken = others(layer).filter((sprite) => game.AddSkinSpriteToFBO(sprite, copy));
  if (!taken.length) {
    copy.Delete();
    return null;
  }

  const picture = game.CreateSpriteFBOSkin(copy, skin.GetSize(), album.GetScreenSize());
  picture.EnableStencil(true);
  for (const sprite of others(skin)) if (!sprite.IsEqual(layer)) sprite.SetActive(false);
  skin.AddChild(picture.SetActive(true).SetOpacity(1));
  picture.SetOnDeleteHandler(album, () => {
    for (const sprite of others(layer)) game.RemoveSkinSpriteFromFBO(sprite);
    // Keeps the copy if an engine has put something into it.
    if (copy.proxy && !copy.GetChildren().length) copy.Delete();
    for (const sprite of others(skin)) if (sprite.GetName() !== OWN_STATE) sprite.SetActive(true);
    game.ChangingSkin(game.GetIsFreeSpin());
  });
  return picture;
}
