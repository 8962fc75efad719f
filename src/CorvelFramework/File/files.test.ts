/*
 * Checks files, folders and settings through their wrapper classes on the headless host. Most file
 * tests work under "$envelope", which is deleted after each test; that does not clear settings or
 * files in other places. The last test moves both stores to a second host.
 */
import { afterEach, expect, it } from "vitest";
import { CConfig } from "#CorvelFramework/File/CConfig";
import { CFile } from "#CorvelFramework/File/CFile";
import { CFolder } from "#CorvelFramework/File/CFolder";
import { engine } from "#engine";
import { Files } from "#headless/files/Files";
import { Settings } from "#headless/files/Settings";
import { Host } from "#headless/Host";
import { host } from "#headless/testing";

afterEach(() => new CFolder("$envelope").Delete());

it("refuses paths that are no texts", () => {
  expect(() => new CFile(1 as never)).toThrow("Cannot construct CFile instance from not appropriate arg type");
  expect(() => new CFolder(null as never)).toThrow("Cannot construct CFolder instance from not appropriate arg type");
});

it("sweeps a cache: time stamps are found folder by folder, and a deleted folder takes everything along", () => {
  // The double slash counts as one: the path is found below with a single slash.
  new CFile("$envelope//kezgift/a.png.time").Write("100");
  new CFile("$envelope/kezgift/a.png").Write("picture");
  new CFile("$envelope/kezgift/old/b.png.time").Write("7");
  const root = new CFolder("$envelope/");
  // `FindFilesInPath` looks at one folder only, so this goes down by itself. The files of a folder
  // come before those of its subfolders, which gives the order expected below.
  const stamps = (folder: CFolder): string[] => [
    ...CFolder.FindFilesInPath(folder.path, ".*(.time)$"),
    ...folder.GetSubFolders().flatMap((path) => stamps(new CFolder(path))),
  ];
  const found = stamps(root);
  expect(found).toEqual(["$envelope/kezgift/a.png.time", "$envelope/kezgift/old/b.png.time"]);
  // Cuts the five characters of ".time" off, which leaves the path of the picture.
  expect(new CFile(found[0]!.slice(0, -5)).Read()).toBe("picture");
  // The two are "a.png" and its time stamp; the file in "old" does not count.
  expect(new CFolder("$envelope/kezgift/").GetFiles()).toHaveLength(2);

  root.Delete();
  expect(found.some((path) => new CFile(path).IsExist())).toBe(false);
  expect(root.IsExist()).toBe(false);
  // A folder that is gone gives an empty list and does not throw.
  expect(CFolder.FindFilesInPath("$envelope/kezgift", ".*")).toEqual([]);
});

it("writing a file makes its folder, where the engine doesn't", () => {
  const made = host.record("JsFolderCreate");
  for (const path of ["$envelope/new/a.txt", "$envelope/new/b.txt", "plain.txt"]) new CFile(path).Write("a");
  // There is one call for three files: the second finds the folder in place, and "plain.txt" has
  // no slash, so it has no folder to make.
  expect(made).toEqual([["$envelope/new"]]);
});

it("a copy holds the same text, a missing file gives none", () => {
  const file = new CFile("$envelope/state.json");
  file.Write("old");
  file.Write("{}é");
  // `Create` leaves a file that exists as it is, so the copy below still has the text.
  file.Create();
  expect(file.Copy("$envelope/copy/state.json")).toBe(true);
  const copy = new CFile("$envelope/copy/state.json");
  // The size is in bytes: "é" takes two in UTF-8, so three characters give 4.
  expect([copy.Read(), copy.GetSize()]).toEqual(["{}é", 4]);
  copy.Delete();
  // Copying from a missing file reports false and leaves the target's text alone.
  expect([copy.IsExist(), copy.Read(), copy.Copy("$envelope/state.json"), file.Read()]).toEqual([
    false,
    "",
    false,
    "{}é",
  ]);
  expect(new CFile("").IsExist()).toBe(false);
});

it("settings read as their kind, and as nothing when they were never set", () => {
  const { eCT_number, eCT_int, eCT_boolean, eCT_object } = engine.eConfigType;
  const read = (key: string) =>
    [eCT_number, eCT_int, eCT_boolean, eCT_object].map((kind) => CConfig.GetValue(key, kind));
  // A key without a value gives the empty value of the kind that is asked for, not an error.
  expect(read("never set")).toEqual([0, 0, false, null]);
  CConfig.SetObject("state", {});
  expect(CConfig.GetValue("state", eCT_object)).toEqual({});
  // The application ended while it wrote the value.
  CConfig.SetValue("state", '{"a":');
  expect(CConfig.GetValue("state", eCT_object)).toBeNull();
  CConfig.EraseValue("state");
  expect(read("state")).toEqual([0, 0, false, null]);
  CConfig.SetValue("counter", 2.5);
  // One stored number is read as three kinds: 2.5 loses its fraction as an integer and is true as
  // a boolean. The slice leaves out the object kind.
  expect(read("counter").slice(0, 3)).toEqual([2.5, 2, true]);
});

it("stores vectors and colours only", () => {
  for (const list of [[], [1], [1, 2, 3]]) {
    expect(() => CConfig.SetValue("list", list)).toThrow(
      "Cannot set value with unsupported elements amount. Required 2 for vec2 or 4 for sColor",
    );
  }
  CConfig.SetValue("list", [1, 2]);
  CConfig.SetValue("colour", [1, 2, 3, 4]);
  // Other keys may be there as well, such as "counter", which the test above does not erase.
  expect([...host.get(Settings).values]).toEqual(
    expect.arrayContaining([
      ["list", [1, 2]],
      ["colour", [1, 2, 3, 4]],
    ]),
  );
});

it("a second start goes on with files and settings", () => {
  new CFile("$assets/done").Write("1");
  CConfig.SetValue("starts", 1);
  // From here on the wrappers work on the new host, which is why the file just written is missing
  // until `takeOver`.
  const second = new Host();
  expect(new CFile("$assets/done").IsExist()).toBe(false);
  second.get(Files).takeOver(host.get(Files));
  second.get(Settings).takeOver(host.get(Settings));
  expect(new CFile("$assets/done").Read()).toBe("1");
  expect(CConfig.GetValue("starts", engine.eConfigType.eCT_number)).toBe(1);
});
