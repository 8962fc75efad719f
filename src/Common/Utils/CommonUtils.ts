import { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import { CFolder } from "#CorvelFramework/File/CFolder";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CPyro } from "#CorvelFramework/Pyro/CPyro";

/** Set by the build. */
declare const APP_ENV: string | undefined;

const CREATORS: { extensions: string[]; create: (path: string) => CSprite }[] = [
  { extensions: [".png", ".webp", ".jpg", ".jpeg"], create: (path) => new CSprite(path) },
  { extensions: [".pyro"], create: (path) => new CPyro(path) },
  { extensions: [".xae"], create: (path) => new CAEPlayer(path) },
];

/** Shows files of any kind, for game modules that only know their paths. */
export class CommonUtils {
  static isSimulationMode(): boolean {
    return typeof APP_ENV !== "undefined" && APP_ENV === "simulation";
  }

  /** Finds out the extension of a picture; `path` is its path without the extension. */
  static getExtension(path: string): string | undefined {
    return [".png", ".jpg", ".jpeg", ".webp"].find((extension) => new CFile(path + extension).IsExist());
  }

  /** Makes the node that shows a file: a picture, a particle effect or a composition. */
  static createSpriteFromFilePath(path: string): CSprite | null {
    if (!new CFile(path).IsExist()) return null;
    const creatorOf = (isNamed: (extension: string) => boolean) =>
      CREATORS.find(({ extensions }) => extensions.some(isNamed));
    // If the path doesn't end in an extension, one inside it counts. `search` takes the "." for any character.
    const creator =
      creatorOf((extension) => path.endsWith(extension)) ??
      creatorOf((extension) => path.slice(1).search(extension) >= 0);
    return creator?.create(path) ?? null;
  }

  /** Makes the node that shows a file, or the first file of a folder that can be shown. */
  static createSpriteFromPath(path: string): CSprite | null {
    const folder = new CFolder(path);
    if (!folder.IsExist()) return CommonUtils.createSpriteFromFilePath(path);
    for (const file of folder.GetFiles()) {
      const sprite = CommonUtils.createSpriteFromFilePath(file);
      if (sprite) return sprite;
    }
    return null;
  }
}
