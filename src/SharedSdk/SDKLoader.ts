import type { SdkModule } from "#engine/webContainers";

/** The whole text of the SDK that a release build brings along. */
declare const EMBEDDED_SDK: string | undefined;

const REQUIRED_EXPORTS = ["SDK", "LayerType", "OptionsBuilder", "SwipeGesture", "TouchGesture", "Rect"];

/** One build of the SDK that can be downloaded. */
export interface SdkSetup {
  /** major.minor.patch */
  sdkVersion: string;
  sdkPath: string;
  /** The SHA-256 of the bundle's text in hexadecimal digits. Without it the bundle is not run. */
  sdkDigest?: string;
}

export interface SdkLoadResult {
  bundle: SdkModule;
  /** How many milliseconds it took to load a downloaded bundle; 0 for the embedded one. */
  loadTime: number;
}

/**
 * Supplies the container SDK to the web context: a build from the network when there is a fitting one, and the embedded
 * one in all other cases.
 */
export class SDKLoader {
  static embeddedSDK = typeof EMBEDDED_SDK === "undefined" ? "__EMBEDDED_SDK__" : EMBEDDED_SDK;

  /** True once the host has dropped the SDK: a load that is under way fails then. */
  isDisposed = false;

  constructor(readonly _options: { gatewayUrl: string }) {}

  /** The version of the embedded SDK. */
  get sdkVersion(): string {
    return "0.10.4";
  }

  /** Takes a setup and whether to force the embedded SDK, or the texts of the player's ticket and the tenant's id. */
  async load(setupOrTicket?: SdkSetup | string | null, forceOrTenantId?: unknown): Promise<SdkLoadResult> {
    const isAskingGateway = typeof setupOrTicket === "string" && typeof forceOrTenantId === "string";
    const result = isAskingGateway
      ? await this.loadSetup(await this.retrieveDynamicSDKVersion(forceOrTenantId, setupOrTicket), false)
      : await this.loadSetup(setupOrTicket as SdkSetup | null | undefined, forceOrTenantId);
    console.info(`[sdk-loader] Loaded SDK with version ${result.bundle.SDK.version}`);
    return result;
  }

  private async loadSetup(setup: SdkSetup | null | undefined, isForced: unknown): Promise<SdkLoadResult> {
    if (!this.shouldUseEmbeddedSDK(setup, isForced)) {
      const start = Date.now();
      const bundle = await this.loadDynamicSDK(setup!.sdkPath, setup!.sdkDigest);
      if (bundle) return { bundle, loadTime: Date.now() - start };
    }
    return { bundle: this.loadEmbeddedSDK(), loadTime: 0 };
  }

  /** Another build of the same major version replaces the embedded one, unless its minor version is lower. */
  shouldUseEmbeddedSDK(setup: SdkSetup | null | undefined, isForced?: unknown): boolean {
    const reason = this.findReasonForEmbedded(setup, isForced);
    if (reason) console.info(`[sdk-loader] Using embedded SDK: ${reason}`);
    return reason !== null;
  }

  private findReasonForEmbedded(setup: SdkSetup | null | undefined, isForced: unknown): string | null {
    if (isForced) return "forceEmbedded flag is set";
    // The gateway may answer with a record that names no build.
    if (typeof setup?.sdkVersion !== "string") return "dynamic SDK setup is not available";
    if (setup.sdkVersion === this.sdkVersion) return `dynamic version matches embedded (${this.sdkVersion})`;
    const [dynamic, embedded] = [this.parseSemVer(setup.sdkVersion), this.parseSemVer(this.sdkVersion)];
    const versions = `(dynamic: ${setup.sdkVersion}, embedded: ${this.sdkVersion})`;
    if (dynamic.major !== embedded.major) return `major version mismatch ${versions}`;
    return embedded.minor > dynamic.minor ? `embedded minor version is higher ${versions}` : null;
  }

  /** Counts a part that is missing, or no number, as 0. */
  parseSemVer(version: string): { major: number; minor: number; patch: number } {
    const [major = 0, minor = 0, patch = 0] = version
      .split(".")
      .map((piece) => (/^\d+$/.test(piece) ? Number(piece) : 0));
    return { major, minor, patch };
  }

  /** Fails when there is no embedded SDK that runs. */
  loadEmbeddedSDK(): SdkModule {
    if (SDKLoader.embeddedSDK.startsWith("__EMBEDDED")) {
      throw new Error("[sdk-loader] Embedded SDK not available in development mode");
    }
    const bundle = this.loadSDKFromString(SDKLoader.embeddedSDK);
    if (!bundle) throw new Error("[sdk-loader] Failed to load embedded SDK");
    return bundle;
  }

  /** Downloads a bundle and runs it, if it is the expected one. */
  async loadDynamicSDK(path: string, expectedDigest?: string): Promise<SdkModule | null> {
    try {
      const response = await fetch(path);
      if (!response.ok) {
        const answer = `status - ${response.status}, text - ${response.statusText}`;
        console.error(`[sdk-loader] Failed to fetch SDK: ${answer}, path - ${path}`);
        return null;
      }
      const text = await response.text();
      if (!expectedDigest || (await digestOf(text)) !== expectedDigest.toLowerCase()) {
        console.error(`[sdk-loader] SDK bundle is not the expected one: ${path}`);
        return null;
      }
      const bundle = this.loadSDKFromString(text);
      if (!bundle) console.error("[sdk-loader] Failed to parse dynamic sdk bundle");
      return bundle;
    } catch (failure) {
      console.error(`[sdk-loader] Failed to load dynamic SDK from ${path}: ${(failure as Error).message}`);
      return null;
    }
  }

  /** Runs the text of a bundle, which leaves its module in a variable `sdk` of its own. */
  loadSDKFromString(text: string): SdkModule | null {
    if (this.isDisposed) throw new Error("[sdk-loader] The SDK is no longer wanted");
    try {
      // The parameter hides the global record of the same name from a bundle that makes none.
      const bundle = new Function("sdk", `return (function () {${text}\nreturn sdk;})();`)();
      const isRecord = typeof bundle === "object" && bundle !== null;
      if (isRecord && REQUIRED_EXPORTS.every((name) => Object.hasOwn(bundle, name))) return bundle;
      console.error("[sdk-loader] There is no SDK inside bundle");
    } catch {
      console.error("[sdk-loader] failed to parse sdk bundle code");
    }
    return null;
  }

  /** Asks the gateway which build this player gets. */
  async retrieveDynamicSDKVersion(tenantId: string, ticket: string): Promise<SdkSetup | null> {
    try {
      const response = await fetch(`${this._options.gatewayUrl}/qlm-management/public/v1/sdk`, {
        headers: {
          "Content-Type": "application/json",
          "qlm-maas-tenant_id": tenantId,
          "qlm-maas-ticket": ticket,
        },
      });
      if (response.ok) return (await response.json()) as SdkSetup;
      console.error(`[sdk-loader] Failed to retrieve SDK version: ${response.status} ${response.statusText}`);
    } catch {
      console.error("[sdk-loader] Failed to get dynamic SDK setup");
    }
    return null;
  }
}

async function digestOf(text: string): Promise<string> {
  const digest = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text));
  return [...new Uint8Array(digest)].map((byte) => byte.toString(16).padStart(2, "0")).join("");
}

Object.assign(globalThis, { sdkLoaderModule: { SDKLoader } });
