/*
 * Gives the engine access to the files and settings of the world, both looked up once when the
 * table is built. File calls go to `Files`, which brings paths into one spelling. Settings are
 * stored as they come, and are converted only when they are read, by the kind the reader asks for.
 */
import type { FileOperations, SettingValue } from "#engine/file";
import type { World } from "../World";
import { Files } from "./Files";
import { Settings } from "./Settings";

const Kind = { eCT_number: 0, eCT_int: 1, eCT_boolean: 2, eCT_object: 3 } as const;

export function fileOperations(world: World): FileOperations {
  const files = world.get(Files);
  const settings = world.get(Settings);

  return {
    JsFileCreate: (path) => {
      // A file that exists keeps its text.
      if (!files.exists(path)) files.write(path, "");
    },
    JsFileDelete: (path) => files.delete(path),
    JsFileIsExist: (path) => files.exists(path),
    JsFileRead: (path) => files.read(path),
    JsFile_Write: (path, text) => files.write(path, text),
    // Counts bytes in UTF-8, not characters: "é" has a size of 2. A missing file reads as an empty
    // text and so has size 0.
    JsFileGetSize: (path) => Buffer.byteLength(files.read(path)),
    JsFileCopy: (path, target) => files.exists(path) && files.write(target, files.read(path)),

    JsFolderCreate: (path) => files.createFolder(path),
    JsFolderDelete: (path) => files.deleteFolder(path),
    JsFolderIsExist: (path) => files.folderExists(path),
    JsFolderGetFiles: (path) => files.list(path),
    JsFolderGetSubFolders: (path) => files.listFolders(path),
    JsFolderFindFilesInPath: (path, pattern) => {
      // Case matters, as the pattern has no flags. Files in subfolders are not searched.
      const wanted = new RegExp(pattern);
      // A pattern may ask for the slash in front of the name.
      return files.list(path).filter((file) => wanted.test(file.slice(file.lastIndexOf("/"))));
    },

    eConfigType: Kind,
    JsConfigSetValue: (key, value) => settings.values.set(key, value),
    JsConfigGetValue: (key, kind) => readAs(kind, settings.values.get(key)),
    JsConfigSetTimeValue: (key, value) => settings.values.set(key, value),
    JsConfigSetObject: (key, text) => settings.values.set(key, text),
    JsConfigEraseValue: (key) => settings.values.delete(key),
  };
}

/**
 * Falls back to 0, false or an empty text when a key is missing. "12.7" reads as 12.7 for a number
 * and as 12 for an int, and text that is no number reads as 0. As a boolean, every text but the
 * empty one is true, even "false".
 */
function readAs(kind: number, value: SettingValue | undefined): SettingValue {
  switch (kind) {
    case Kind.eCT_number:
      return Number(value) || 0;
    case Kind.eCT_int:
      return Math.trunc(Number(value)) || 0;
    case Kind.eCT_boolean:
      return Boolean(value);
    default:
      return value ?? "";
  }
}
