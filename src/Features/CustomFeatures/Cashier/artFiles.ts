import { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** A picture, or null when there is no such file. */
export function CreatePngSprite(path: string): CSprite | null {
  return new CFile(path).IsExist() ? new CSprite(path) : null;
}

/** A composition, or null when there is no such file. */
export function CreateAEPlayer(path: string): CAEPlayer | null {
  return new CFile(path).IsExist() ? new CAEPlayer(path) : null;
}

/** Whether the path has the extension `ext`, such as "png". */
export function CheckExtension(path: string, ext: string): boolean {
  return path.endsWith(`.${ext}`);
}

/** A file in a folder, whose path may end in a slash. */
export function inFolder(folder: string, file: string): string {
  return folder.endsWith("/") ? folder + file : `${folder}/${file}`;
}
