import { dataFiles } from "./dataFiles";

/** Gives each path one spelling: without doubled slashes, and without a slash at its end. */
export const spelled = (path: string) => path.replace(/\/+/g, "/").replace(/\/$/, "");
const folderOf = (path: string) => path.slice(0, Math.max(0, path.lastIndexOf("/")));

/** The files of the device, kept in memory under the engine's prefixes ("$assets/", "Data/", ...). */
export class Files {
  private texts = new Map<string, string>();
  private folders = new Set<string>();

  constructor() {
    for (const [path, text] of dataFiles()) this.write(path, text);
  }

  /** Replaces the files by those of an earlier start of the application. */
  takeOver(earlier: Files) {
    this.texts = earlier.texts;
    this.folders = earlier.folders;
  }

  /** Returns the whole text of a file, or an empty text if there is no such file. */
  read(path: string): string {
    return this.texts.get(spelled(path)) ?? "";
  }

  /** Makes the file and its folders, or replaces what the file held. */
  write(path: string, text: string): boolean {
    const file = spelled(path);
    if (!file || this.folders.has(file)) return false;
    this.texts.set(file, text);
    this.createFolder(folderOf(file));
    return true;
  }

  exists(path: string): boolean {
    return this.texts.has(spelled(path));
  }

  delete(path: string) {
    this.texts.delete(spelled(path));
  }

  /** Returns the paths of the files in a folder, sorted by name. */
  list(folder: string): string[] {
    return [...this.texts.keys()].filter((file) => folderOf(file) === spelled(folder)).sort();
  }

  createFolder(path: string) {
    for (let folder = spelled(path); folder; folder = folderOf(folder)) this.folders.add(folder);
  }

  folderExists(path: string): boolean {
    return this.folders.has(spelled(path));
  }

  listFolders(path: string): string[] {
    return [...this.folders].filter((folder) => folderOf(folder) === spelled(path)).sort();
  }

  /** Removes the folder with everything in it. */
  deleteFolder(path: string) {
    const folder = spelled(path);
    if (!this.folders.delete(folder)) return;
    for (const file of this.list(folder)) this.delete(file);
    for (const inner of this.listFolders(folder)) this.deleteFolder(inner);
  }
}
