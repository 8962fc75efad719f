import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { engine } from "#engine";

/** One folder of the device. Lists hold whole paths. */
export class CFolder {
  constructor(readonly path: string) {
    if (typeof path !== "string") throw wrongArgument("CFolder");
  }

  /** The files in a folder whose names match a regular expression. */
  static FindFilesInPath(path: string, pattern: string): string[] {
    return engine.JsFolderFindFilesInPath(path, pattern);
  }

  Create() {
    engine.JsFolderCreate(this.path);
  }

  /** Removes the folder with everything in it. */
  Delete() {
    engine.JsFolderDelete(this.path);
  }

  IsExist(): boolean {
    return engine.JsFolderIsExist(this.path);
  }

  GetFiles(): string[] {
    return engine.JsFolderGetFiles(this.path);
  }

  GetSubFolders(): string[] {
    return engine.JsFolderGetSubFolders(this.path);
  }
}
