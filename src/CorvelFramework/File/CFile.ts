import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { engine } from "#engine";

/** One file of the device, named by an engine path such as "$assets/icons/coin.png". */
export class CFile {
  constructor(readonly path: string) {
    if (typeof path !== "string") throw wrongArgument("CFile");
  }

  /** Makes an empty file, with its folder, if there is no such file yet. */
  Create() {
    makeFolder(this.path);
    engine.JsFileCreate(this.path);
  }

  Delete() {
    engine.JsFileDelete(this.path);
  }

  IsExist(): boolean {
    return engine.JsFileIsExist(this.path);
  }

  /** The whole content. */
  Read(): string {
    return engine.JsFileRead(this.path);
  }

  /** Replaces the content; a file that does not exist is made, with its folder. */
  Write(text: string): boolean {
    makeFolder(this.path);
    return engine.JsFile_Write(this.path, text);
  }

  GetSize(): number {
    return engine.JsFileGetSize(this.path);
  }

  Copy(target: string): boolean {
    return engine.JsFileCopy(this.path, target);
  }
}

function makeFolder(path: string) {
  const folder = path.slice(0, Math.max(0, path.lastIndexOf("/")));
  if (folder && !engine.JsFolderIsExist(folder)) engine.JsFolderCreate(folder);
}
