import { engine } from "#engine";
import type { Host } from "#headless/Host";
import { loadCodeFiles } from "#headless/loadCodeFiles";
import { MainScreen } from "#headless/lobby/MainScreen";
import { listExamples, startCodeFiles } from "./codeFiles";

/** What machines among the examples use besides. */
const forMachines = ["Data/js_engine/gloomdex"];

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
