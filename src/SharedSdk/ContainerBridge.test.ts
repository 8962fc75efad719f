import { readFileSync } from "node:fs";
import { beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import { sha256, WebContext } from "#headless/web/WebContext";
import { buildCodeFile } from "../../scripts/build";

const GATEWAY = "https://gateway";
const SETUP = `${GATEWAY}/qlm-management/public/v1/sdk`;
const PATH = "https://files/sdk.js";
const SDK_FILE = "headless/web/sdk.js";
const embedded = readFileSync(SDK_FILE, "utf8");
const sdkBundle = (version: string) => embedded.replace("0.10.4", version);

let script: string;
beforeAll(async () => {
  vi.stubEnv("EMBEDDED_SDK", SDK_FILE);
  const [file] = await buildCodeFile(process.cwd(), "web/container_sdk");
  vi.unstubAllEnvs();
  script = file.code;
});

let web: WebContext;
beforeEach(() => {
  web = new WebContext();
  web.run(script);
});

/** Puts a bundle into the network and returns the setup that fits it. */
function publish(sdkVersion: string, text = sdkBundle(sdkVersion)) {
  web.answers.set(PATH, { text, delay: 120 });
  return { sdkVersion, sdkPath: PATH, sdkDigest: sha256(text) };
}

describe("the loader of the SDK", () => {
  const makeLoader = () => new (web.run("sdkLoaderModule.SDKLoader"))({ gatewayUrl: GATEWAY });
  const load = async (...args: unknown[]) => {
    const { bundle, loadTime } = await makeLoader().load(...args);
    return [bundle.SDK.version, loadTime];
  };

  it.each([
    ["0.10.3", "dynamic"],
    ["0.10.9", "dynamic"],
    ["0.11.0", "dynamic"],
    ["0.10", "dynamic"],
    ["0.10.4-rc", "dynamic"],
    ["0.10.4", "dynamic version matches embedded (0.10.4)"],
    ["1.10.4", "major version mismatch (dynamic: 1.10.4, embedded: 0.10.4)"],
    ["0.9.12", "embedded minor version is higher (dynamic: 0.9.12, embedded: 0.10.4)"],
    ["", "embedded minor version is higher (dynamic: , embedded: 0.10.4)"],
  ])("chooses by the version: %s", async (version, choice) => {
    const isDynamic = choice === "dynamic";
    expect(await load(publish(version))).toEqual(isDynamic ? [version, 120] : ["0.10.4", 0]);
    const reason = isDynamic ? [] : [`info: [sdk-loader] Using embedded SDK: ${choice}`];
    expect(web.log).toEqual([
      ...reason,
      `info: [sdk-loader] Loaded SDK with version ${isDynamic ? version : "0.10.4"}`,
    ]);
  });

  it("can be told to use the embedded SDK", async () => {
    expect(await load(publish("0.11.0"), 1)).toEqual(["0.10.4", 0]);
    expect(web.requests).toEqual([]);
  });

  it("asks the gateway which build the player gets", async () => {
    web.answers.set(SETUP, { text: JSON.stringify(publish("0.12.1")) });
    expect(await load("ticket 1", "tenant 2")).toEqual(["0.12.1", 120]);
    const headers = {
      "Content-Type": "application/json",
      "qlm-maas-tenant_id": "tenant 2",
      "qlm-maas-ticket": "ticket 1",
    };
    expect(web.requests[0]).toEqual({ address: SETUP, headers });
  });

  it.each([
    [{ status: 500, statusText: "Down" }, "Failed to retrieve SDK version: 500 Down"],
    [{ text: "no JSON" }, "Failed to get dynamic SDK setup"],
    [{ text: "{}" }],
    [{ text: '{"sdkVersion":1}' }],
  ])("does without the gateway: %o", async (answer, complaint = "") => {
    web.answers.set(SETUP, answer);
    expect(await load("ticket", "tenant")).toEqual(["0.10.4", 0]);
    expect(web.log.slice(0, -1)).toEqual([
      ...(complaint ? [`error: [sdk-loader] ${complaint}`] : []),
      "info: [sdk-loader] Using embedded SDK: dynamic SDK setup is not available",
    ]);
  });

  it("falls back to the embedded SDK when a bundle doesn't do", async () => {
    const setup = publish("0.11.0");
    const altered = publish("0.11.0", "globalThis.wasRun = true;");
    const complaintsOf = async (given: object) => {
      web.log.length = 0;
      expect(await load(given)).toEqual(["0.10.4", 0]);
      return web.log.filter((line) => line.startsWith("error")).map((line) => line.replace("error: [sdk-loader] ", ""));
    };
    const refusal = [`SDK bundle is not the expected one: ${PATH}`];
    expect(await complaintsOf(setup)).toEqual(refusal);
    expect(await complaintsOf({ ...altered, sdkDigest: undefined })).toEqual(refusal);
    expect(web.run("globalThis.wasRun")).toBeUndefined();

    // The global `sdk` of an earlier load must not pass for that of a bundle which makes none.
    web.run(`sdk = sdkLoaderModule.SDKLoader.prototype.loadSDKFromString(${JSON.stringify(embedded)})`);
    const unusable = "Failed to parse dynamic sdk bundle";
    expect(await complaintsOf(altered)).toEqual(["There is no SDK inside bundle", unusable]);
    const incomplete = publish("0.11.0", `${embedded}delete sdk.TouchGesture;`);
    expect(await complaintsOf(incomplete)).toEqual(["There is no SDK inside bundle", unusable]);
    expect(await complaintsOf(publish("0.11.0", "no code"))).toEqual(["failed to parse sdk bundle code", unusable]);

    web.answers.set(PATH, { status: 404, statusText: "Not Found" });
    const notFound = `Failed to fetch SDK: status - 404, text - Not Found, path - ${PATH}`;
    expect(await complaintsOf(setup)).toEqual([notFound]);
    web.answers.clear();
    expect(await complaintsOf(setup)).toEqual([`Failed to load dynamic SDK from ${PATH}: no connection`]);
  });

  it("fails only when there is no embedded SDK that runs", async () => {
    const SDKLoader = web.run("sdkLoaderModule.SDKLoader");
    SDKLoader.embeddedSDK = "no code";
    await expect(load()).rejects.toThrow("[sdk-loader] Failed to load embedded SDK");
    SDKLoader.embeddedSDK = "__EMBEDDED_SDK__";
    await expect(load()).rejects.toThrow("[sdk-loader] Embedded SDK not available in development mode");
  });
});

describe("the functions for the host", () => {
  /** Loads the SDK, and resolves to what the host's callback gets. */
  const loadSDK = (version = "0.10.4", digest?: string) =>
    new Promise((resolve) => {
      const onSuccess = (...args: unknown[]) => resolve(args);
      web.call("loadSDK", version, PATH, onSuccess, resolve, digest);
    });
  const start = async () => {
    web.call("createSdkLoader", GATEWAY, () => {});
    await loadSDK();
  };
  const loadContainer = (id: string | number, spinConfig = '{"bet":5}') => {
    web.call(
      "loadContainer",
      id,
      800,
      600,
      1080,
      "",
      "machine",
      GATEWAY,
      true,
      false,
      true,
      spinConfig,
      null,
      3,
      "{}",
      '{"a":1}',
    );
  };
  const container = (id: string | number) => web.run("sc_SDK").getContainer(id);

  it("load the SDK once", async () => {
    expect(await loadSDK()).toBe("[loadSDK] Failed to load SDK: sdk loader not defined");
    const versions: string[] = [];
    web.call("createSdkLoader", GATEWAY, (version: string) => versions.push(version));
    web.call("createSdkLoader", "https://other", (version: string) => versions.push(version));
    expect([versions, web.run("sharedSdkLoader")._options]).toEqual([["0.10.4", "0.10.4"], { gatewayUrl: GATEWAY }]);

    const { sdkDigest } = publish("0.11.0");
    expect(await loadSDK("0.11.0", sdkDigest)).toEqual([120]);
    expect(await loadSDK("0.10.4")).toEqual([]);
    web.call("retrieveSdkVersion", (version: string) => versions.push(version));
    expect(versions.at(-1)).toBe("0.11.0");

    web.call("disposeSdk");
    web.call("retrieveSdkVersion", (version: string) => versions.push(version));
    web.call("createSdkLoader", "https://other", () => {});
    expect([versions.length, web.run("sharedSdkLoader")._options]).toEqual([3, { gatewayUrl: "https://other" }]);
    expect(await loadSDK("0.11.0")).toEqual([0]);

    // The host drops the SDK before it is loaded.
    web.call("disposeSdk");
    web.call("createSdkLoader", GATEWAY, () => {});
    const dropped = loadSDK("0.11.0", sdkDigest);
    web.call("disposeSdk");
    expect(await dropped).toContain("The SDK is no longer wanted");
    expect(web.run("globalThis.sc_SDK")).toBeNull();
  });

  it("load the SDK once for containers that start together", async () => {
    web.call("createSdkLoader", GATEWAY, () => {});
    const start = async (id: number) => {
      await loadSDK();
      loadContainer(id);
    };
    await Promise.all([start(1), start(2)]);
    expect([1, 2].map((id) => Boolean(container(id)))).toEqual([true, true]);
  });

  it("tell the host when loading fails, and survive a host that fails", async () => {
    web.call("createSdkLoader", GATEWAY, () => {});
    web.run("sdkLoaderModule.SDKLoader").embeddedSDK = "";
    const message = "[loadSDK] Failed to load SDK: Error: [sdk-loader] Failed to load embedded SDK";
    expect(await loadSDK()).toBe(message);
    expect(web.log.at(-1)).toBe(`error: ${message}`);

    web.run("sdkLoaderModule.SDKLoader").embeddedSDK = embedded;
    const heard = await new Promise((resolve) => {
      const fail = () => {
        throw new Error("host");
      };
      const onError = (text: string) => {
        setTimeout(() => resolve(text));
        fail();
      };
      web.call("loadSDK", "0.10.4", PATH, fail, onError);
    });
    expect(heard).toBe("[loadSDK] Success callback failed: host");
    expect(web.log.slice(-2)).toEqual([`error: ${heard}`, "error: [loadSDK] Error callback failed: Error: host"]);
  });

  it("exchange messages with a machine, as the page for engines does", async () => {
    const [example] = readFileSync("docs/engine.md", "utf8").match(/(?<=^```js web\n).*?(?=^```)/ms)!;
    web.run(example);
    await loadSDK();
    const exchanged = ["got: panel,bet,50", 'stopped: {"win":500}', "balance: 950"];
    expect(web.log.slice(-3)).toEqual(exchanged.map((line) => `info: ${line}`));
  });

  it("run containers", async () => {
    loadContainer(1);
    await start();
    expect(() => loadContainer(1, "no JSON")).toThrow();
    expect(container(1)).toBeUndefined();
    loadContainer(1);
    const { options, received } = container(1);
    expect(options).toMatchObject({ ClientRect: { sides: [0, 0, 800, 600] }, AssetsHeight: 1080, EnabledLogs: 3 });
    expect(options).toMatchObject({ GameFeaturesConfigs: { bet: 5 }, MetricsFunnelMetadata: { a: 1 } });
    expect([options.BoundingRect, options.AssetsPath, options.MachineBundlePath]).toEqual([
      options.ClientRect,
      undefined,
      "machine",
    ]);

    web.call("updateContainer", 1);
    web.call("drawContainer", 1, '{"x":2}');
    web.call("dispatchContainerEvent", 1, "ui", "spin");
    web.call("dispatchContainerEvent", 1, "ui", "bet", "null");
    web.call("dispatchContainerEvent", 2, "ui", "bet", "null");
    expect(() => web.call("dispatchContainerEvent", 1, "ui", "bet", "{")).toThrow();
    expect(received).toEqual([["update"], ["draw", "default layer", { x: 2 }], ["ui", "spin"], ["ui", "bet", null]]);

    const answers: unknown[][] = [];
    const answer = (...values: unknown[]) => answers.push(values);
    web.call("updateStats", 1, answer);
    container(1).statistics = { fps: 60 };
    web.call("updateStats", 1, answer);
    web.call("updateStats", 2, answer);
    web.call("retrieveSkinVersion", 1, answer);
    web.call("retrieveSkinVersion", 2, answer);
    expect(answers).toEqual([
      [1, "null"],
      [1, '{"fps":60}'],
      [2, "null"],
      [1, "skin 1"],
    ]);
  });

  it("tell the host of events, and take the answers to those that wait", async () => {
    await start();
    loadContainer(1);
    loadContainer("two");
    const heard: unknown[][] = [];
    const hear = (...values: unknown[]) => heard.push(values);
    web.call("subscribeToEvent", 1, "game", "win", hear, false);
    web.call("subscribeToEvent", 1, "game", "end", hear, true);
    container(1).emit("game", "win", null);
    container(1).emit("game", "end");
    container(1).emit("game", "end");
    expect(heard.splice(0)).toEqual([
      [1, "game", "win", "null"],
      [1, "game", "end"],
    ]);

    const given: unknown[][] = [];
    const resolver = (...values: unknown[]) => given.push(values);
    for (const id of [1, "two"]) web.call("subscribeAsyncToEvent", id, "wallet", "pay", hear, false);
    container(1).emit("wallet", "pay", resolver);
    container("two").emit("wallet", "pay", { cost: 3 }, resolver);
    expect(heard.splice(0)).toEqual([
      [1, "wallet", "pay", "wallet:pay:1"],
      ["two", "wallet", "pay", "wallet:pay:2", '{"cost":3}'],
    ]);
    expect(() => web.call("resolveEvent", 1, "wallet:pay:1", "{")).toThrow();
    web.call("resolveEvent", 1, "wallet:pay:1", '{"paid":true}');
    web.call("resolveEvent", 1, "wallet:pay:1");
    web.call("resolveEvent", 1, "wallet:pay:2");
    web.call("resolveEvent", "two", "wallet:pay:2");
    expect(given).toEqual([[{ paid: true }], []]);

    const old = container(1);
    web.call("destroyContainer", 1);
    container("two").emit("wallet", "pay", resolver);
    web.call("destroyContainer", "two");
    loadContainer(1);
    web.call("subscribeAsyncToEvent", 1, "wallet", "pay", hear, false);
    container(1).emit("wallet", "pay", resolver);
    expect(heard.map(([, , , id]) => id)).toEqual(["wallet:pay:3", "wallet:pay:4"]);
    given.length = 0;
    web.call("resolveEvent", 1, "wallet:pay:3", '"late"');
    expect(given, "the late answer for the closed container").toEqual([]);
    web.call("disposeSdk");
    old.emit("wallet", "pay", resolver);
    expect(heard).toHaveLength(2);
  });
});
