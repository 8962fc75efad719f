import { engine } from "#engine";
import { loadCodeFiles } from "#headless/codeFiles";
import { Host } from "#headless/Host";
import { PlayerAccount } from "#headless/services/PlayerAccount";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { listExamples, startCodeFiles } from "./codeFiles";

/** Starts the built client on the headless engine, as a host would, and plays the example machine. */
export default function start() {
  const host = new Host();
  const examples = listExamples(process.cwd()).map((name) => `examples/${name}`);
  loadCodeFiles("dist", [...startCodeFiles, ...examples]);
  const entry = (engine.global_objects.exports as { JsEntryPoint?: { Initialize(): void } } | undefined)?.JsEntryPoint;
  entry?.Initialize();
  host.advance(1);
  play(host, 3);

  for (const line of host.log) console.log(line);
  for (const failure of host.takeFailures()) {
    console.error(failure);
    process.exitCode = 1;
  }
  console.log(`The client ran for ${host.world.now.toFixed(1)} s.`);
}

function play(host: Host, spins: number) {
  const player = host.get(PlayerAccount);
  const machine = host.get(SlotMachines).open({ engineId: 7001 });
  host.advance(1);
  for (let spin = 1; spin <= spins; spin++) {
    host.get(SlotServer).results.push({ win: spin * 1000 });
    machine.panel?.pressSpin();
    host.advance(3);
    console.log(`Spin ${spin} won ${machine.spin.data.win} coins; the balance is ${player.balance}.`);
  }
}
