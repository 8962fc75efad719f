/*
 * Checks how a path is turned into the node that can show it, how a missing extension is found,
 * and how the build's mode is read. The files are empty ones in the headless file system, since
 * only their names and existence count.
 */
import { expect, it, vi } from "vitest";
import { CommonUtils } from "#Common/Utils/CommonUtils";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CPyro } from "#CorvelFramework/Pyro/CPyro";
import { Files } from "#headless/files/Files";
import { host } from "#headless/testing";

const files = host.get(Files);

it("makes what can show a file, or the first such file of a folder", () => {
  // In "folder" the text file is skipped and `2.xae` comes before `3.png`, so a composition is
  // expected.
  for (const path of ["a.png", "b.pyro", "c.xae", "folder/1.txt", "folder/2.xae", "folder/3.png", "texts/1.txt"]) {
    files.write(`$art/${path}`, "");
  }
  const classOf = (path: string) => CommonUtils.createSpriteFromPath(path)?.constructor;
  expect(["$art/a.png", "$art/b.pyro", "$art/c.xae", "$art/folder", "$art/texts", "$art/missing.png"].map(classOf))
    .toEqual([CSprite, CPyro, CAEPlayer, CAEPlayer, undefined, undefined]); // biome-ignore format: one table
  files.write("/png/a.png", "");
  // The real ending must win: a search for ".png" alone would also match "/png" in this folder's
  // name.
  files.write("$art/png_art/c.xae", "");
  expect(["/png/a.png", "$art/png_art/c.xae"].map(classOf)).toEqual([CSprite, CAEPlayer]);
});

it("finds the extension of a picture", () => {
  for (const path of ["x.webp", "x.jpg", "y.txt"]) files.write(`$art/${path}`, "");
  // Both `x.webp` and `x.jpg` exist; ".jpg" is tried earlier.
  expect([CommonUtils.getExtension("$art/x"), CommonUtils.getExtension("$art/y")]).toEqual([".jpg", undefined]);
});

it("is a simulation only in builds for it", () => {
  expect(CommonUtils.isSimulationMode()).toBe(false);
  vi.stubGlobal("APP_ENV", "simulation");
  expect(CommonUtils.isSimulationMode()).toBe(true);
  vi.unstubAllGlobals();
});
