import { engine } from "#engine";
import { Files } from "#headless/files/Files";
import type { Host } from "#headless/Host";
import { loadCodeFiles } from "#headless/loadCodeFiles";
import { MainScreen } from "#headless/lobby/MainScreen";
import { listExamples, startCodeFiles } from "./codeFiles";

declare const corvelModule: (path: string) => Record<string, new () => object>;

/** Code files that machines among the examples need, too. */
const forMachines = ["Data/js_engine/gloomdex", "Data/js_engine/brambrel"];

/** Loads the built client with the examples, as a host does when it starts, and again on a reload. */
export function loadClient(folder: string) {
  const examples = listExamples(process.cwd()).map((name) => `examples/${name}`);
  loadCodeFiles(folder, [...startCodeFiles, ...forMachines, ...examples]);
}

/** Starts the loaded client, and leads the player into the lobby. */
export function startClient(host: Host) {
  engine.global_objects.exports!.JsEntryPoint!.Initialize();
  const screen = host.get(MainScreen);
  screen.buildTopPanel();
  return screen.buildLobby();
}

/** Gives the loaded client an icon for every reward, also after a reload. */
export function giveRewardIcons(host: Host) {
  host.get(Files).write("icon.png", "picture");
  const { ProcessingMarketing } = corvelModule("Features/Common/ProcessingMarketing");
  Object.assign(new ProcessingMarketing!(), {
    ProcessFeatureBundle: (_id: number, data: { amount?: number }) => [{ path: "icon.png", amount: data?.amount }],
  });
}
