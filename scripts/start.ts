import { engine } from "#engine";
import { loadCodeFiles } from "#headless/codeFiles";
import { Host } from "#headless/Host";
import { codeFileNames } from "./codeFiles";

/** Starts the built client on the headless engine, as a host would. */
export default function start() {
  const host = new Host();
  loadCodeFiles("dist", codeFileNames);
  const entry = (engine.global_objects.exports as { JsEntryPoint?: { Initialize(): void } } | undefined)?.JsEntryPoint;
  entry?.Initialize();
  host.advance(1);

  for (const line of host.log) console.log(line);
  for (const failure of host.takeFailures()) {
    console.error(failure);
    process.exitCode = 1;
  }
  console.log(`The client ran for ${host.world.now.toFixed(1)} s.`);
}
