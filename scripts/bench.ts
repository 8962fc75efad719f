import { readFileSync } from "node:fs";
import { join } from "node:path";
import { setFlagsFromString } from "node:v8";
import { runInNewContext, Script } from "node:vm";
import { engine } from "#engine";
import { controlPanelArt } from "#headless/art/controlPanel";
import { coralReef, coralReefArt } from "#headless/art/coralReef";
import { inboxArt } from "#headless/art/inbox";
import { lobbyArt } from "#headless/art/lobby";
import { miniSettingsArt } from "#headless/art/miniSettings";
import { topPanelArt } from "#headless/art/topPanel";
import { COINS } from "#headless/commerce/Currencies";
import { stockStore, storeOption } from "#headless/commerce/stockStore";
import { Environment } from "#headless/environment/Environment";
import { Features } from "#headless/features/Features";
import { Files } from "#headless/files/Files";
import { Host } from "#headless/Host";
import { gift, groupOfGifts } from "#headless/inbox/gifts";
import { InboxServer } from "#headless/inbox/InboxServer";
import { openInbox } from "#headless/inbox/openInbox";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PushMessages } from "#headless/network/PushMessages";
import { Server } from "#headless/network/Server";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { EnginePressable } from "#headless/widgets/EnginePressable";
import { buildCodeFiles } from "./build";
import { giveRewardIcons, loadClient, startClient } from "./builtClient";
import { startCodeFiles } from "./codeFiles";

const FOLDER = "dist";
const SKUS = 300;

const list = <T>(count: number, make: (index: number) => T) => Array.from({ length: count }, (_, index) => make(index));

/**
 * Prints what costs time and memory, in numbers that hardly depend on the computer: counts, sizes and ratios. Fails
 * when a count is above its limit, some 10 % more than it was when the limit was set.
 */
export default async function bench() {
  await buildCodeFiles(process.cwd(), FOLDER);
  const host = new Host();
  const meter = new Meter();
  const heap = collectGarbage();
  loadClient(FOLDER);
  const code = collectGarbage() - heap;

  host.art({ ...lobbyArt, ...topPanelArt, ...miniSettingsArt, ...controlPanelArt, ...coralReefArt, ...inboxArt });
  host.get(Server).answer("GET", "cdn/", { json: { "small.png": "picture" } });
  stockStore(host, { coins: list(6, (index) => storeOption(index + 1, { coins: 1000, more: rewards(index) })) });
  offerCatalogue(host);
  host.replace("OS", engine.OS_ANDROID);
  const written = watchFile(host, "sku_handler/list.json");
  startClient(host);
  const catalogue = meter.busiestFrame(host, 60);
  offerCatalogue(host, SKUS + 1);
  const renewal = meter.during(() => {
    host.get(PushMessages).push("skuAssetsHandler.checkSkus", { scope: "USER" });
    host.advance(3);
  });
  for (const id of [16, 21]) host.get(Features).start(id);
  host.advance(5);

  const visit = meter.during(() => {
    host.get(SlotMachines).open(coralReef);
    host.advance(3);
    host.get(MainScreen).leaveGame(0);
    host.advance(3);
  });
  giveRewardIcons(host);
  host.world.root.raise(engine.EVENT_OPEN_CASHIER);
  const store = meter.busiestFrame(host, 10);
  host.get(PopupQueue).closeAll();
  host.advance(5);
  const collected = collectAll(host, meter);

  const rows: [what: string, value: string, limit?: number][] = [
    ["the busiest frame while the store opens, 6 options: engine calls", String(store.calls), 790],
    ["... layouts", String(store.layouts), 10],
    ["a visit to a machine and back: engine calls", String(visit.calls), 275],
    [`Android, list of icons written for ${SKUS} SKUs: MB`, (written() / 1e6).toFixed(2), 0.04],
    ["Android, the frame in which the catalogue arrives: engine calls", String(catalogue.calls), 360],
    ["... and when it comes again with one SKU more, until its icons are there", String(renewal.calls), 90],
    ["running the code files at the start, in relation to a fixed piece of work", loadingShare().toFixed(2)],
    ["heap of the loaded code: MB", (code / 1e6).toFixed(1)],
    ["collect all, 100 envelopes: layouts", String(collected.layouts), 35],
  ];
  for (const [what, value, limit = Infinity] of rows) {
    const isAbove = Number(value) > limit;
    console.log(`${what.padEnd(75)}${value.padStart(8)}${isAbove ? `, above its limit of ${limit}` : ""}`);
    if (isAbove) process.exitCode = 1;
  }
}

interface Cost {
  calls: number;
  layouts: number;
}

/** Counts the client's calls to the engine; those that the engine makes within itself don't pass here. */
class Meter {
  private cost: Cost = { calls: 0, layouts: 0 };

  constructor() {
    const operations = engine as unknown as Record<string, unknown>;
    for (const [name, operation] of Object.entries(operations)) {
      if (!/^(Js|LOG)/.test(name) || typeof operation !== "function") continue;
      const isLayout = /DboxAlignment/.test(name);
      operations[name] = (...args: unknown[]) => {
        this.cost.calls++;
        if (isLayout) this.cost.layouts++;
        return operation(...args);
      };
    }
  }

  during(step: () => void): Cost {
    this.cost = { calls: 0, layouts: 0 };
    step();
    // A copy, to which later calls add nothing.
    return { ...this.cost };
  }

  busiestFrame(host: Host, seconds: number): Cost {
    const frames = list(seconds * 60, () => this.during(() => host.frame()));
    return frames.reduce((most, frame) => (frame.calls > most.calls ? frame : most));
  }
}

/** How long the code files run, in relation to a piece of work that is always the same. */
function loadingShare(): number {
  const numbers = JSON.stringify(list(200_000, (index) => index));
  const scripts = startCodeFiles.map((name) => new Script(readFileSync(join(FOLDER, `${name}.js`), "utf8")));
  const time = (step: () => void) => {
    const start = performance.now();
    step();
    return performance.now() - start;
  };
  const shares = list(15, () => {
    const run = time(() => {
      for (const script of scripts) script.runInThisContext();
    });
    return run / time(() => JSON.parse(numbers));
  });
  return shares.sort((one, other) => one - other)[7]!;
}

function collectGarbage(): number {
  setFlagsFromString("--expose-gc");
  runInNewContext("gc")();
  return process.memoryUsage().heapUsed;
}

const rewards = (option: number) =>
  list(5, (index) => ({ latestSkuState: { skuId: 100 + option * 5 + index, data: { amount: index + 1 } } }));

/** Gives the servers a catalogue of `count` SKUs, with two icons for each. */
function offerCatalogue(host: Host, count = SKUS) {
  const icon = (size: string, id: number) => ({
    name: `${size}_icon`,
    content: { link: `https://cdn/${size[0]}${id}.zip` },
  });
  const sku = (skuId: number) => ({
    skuId,
    aliases: [
      {
        skuIconAlias: `${skuId}`,
        assetKey: `key_${skuId}`,
        assetsDetails: { items: [icon("small", skuId), icon("large", skuId)] },
      },
    ],
  });
  const answer = { totalPages: 1, skus: list(count, (index) => sku(100 + index)) };
  host.get(Server).answer("POST", "/kiv-sku-assets-handler-service/public/v2/skus", { json: answer });
  Object.assign(host.get(Environment).parameters, {
    service_api_gw: "https://gateway",
    sku_handler_config: { v2: { is_active: true, min_version: "1.0" } },
  });
}

/** Returns a function that counts the characters written, from now on, to files whose path ends with `name`. */
function watchFile(host: Host, name: string): () => number {
  const files = host.get(Files);
  const write = files.write.bind(files);
  let sum = 0;
  files.write = (path, text) => {
    if (path.endsWith(name)) sum += text.length;
    return write(path, text);
  };
  return () => sum;
}

/** Measures what it costs when the player collects a hundred envelopes with one press. */
function collectAll(host: Host, meter: Meter): Cost {
  const envelopes = list(100, (index) => gift(`gift${index}`, COINS, 1));
  host.get(InboxServer).put(groupOfGifts(host, envelopes));
  openInbox(host);
  const press = (name: string) => {
    const buttons = host.get(PopupQueue).top!.descendants();
    for (const node of buttons) if (node instanceof EnginePressable && node.name === name && node.press()) return;
    throw new Error(`Nobody can press ${name}`);
  };
  press("btn_header_gifts");
  host.advance(3);
  return meter.during(() => {
    press("btn_zone");
    host.advance(20);
  });
}
