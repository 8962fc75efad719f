/** The value of a setting. Vectors and colours are lists of numbers. */
export type SettingValue = boolean | number | string | readonly number[];

/** The device's storage: files and folders by path, and settings by key. Both outlive the application. */
export interface FileOperations {
  JsFileCreate(path: string): void;
  JsFileDelete(path: string): void;
  JsFileIsExist(path: string): boolean;
  JsFileRead(path: string): string;
  JsFile_Write(path: string, text: string): boolean;
  /** In bytes. */
  JsFileGetSize(path: string): number;
  JsFileCopy(path: string, target: string): boolean;

  JsFolderCreate(path: string): void;
  JsFolderDelete(path: string): void;
  JsFolderIsExist(path: string): boolean;
  JsFolderGetFiles(path: string): string[];
  JsFolderGetSubFolders(path: string): string[];
  JsFolderFindFilesInPath(path: string, pattern: string): string[];

  /** The types in which `JsConfigGetValue` can return a setting. */
  eConfigType: Record<"eCT_number" | "eCT_int" | "eCT_boolean" | "eCT_object", number>;

  JsConfigSetValue(key: string, value: SettingValue): void;
  /** A setting that was never set reads as 0, false or an empty text. */
  JsConfigGetValue(key: string, kind: number): SettingValue;
  JsConfigSetTimeValue(key: string, value: number): void;
  JsConfigSetObject(key: string, text: string): void;
  JsConfigEraseValue(key: string): void;
}
