import type { Container, ContainerId, Resolver, SdkInstance, SdkModule } from "#SharedSdk/containerSdk";
import { SDKLoader, type SdkLoadResult } from "#SharedSdk/SDKLoader";

/**
 * The functions that a host calls by name in the script context in which its slot-machine containers run. Records
 * cross as JSON text. Without an SDK or a container of that id, a function does nothing.
 */

interface WebContext {
  sharedSdkLoader?: SDKLoader | null;
  /** The module of the bundle that was loaded. */
  sdk?: SdkModule | null;
  /** The running SDK, which the bundle publishes itself. */
  sc_SDK?: SdkInstance | null;
}

const context = globalThis as WebContext;
/** The loads under way. No second one begins meanwhile: it would replace the SDK in which containers run already. */
const loads = new Map<SDKLoader, Promise<SdkLoadResult>>();

const findContainer = (id: ContainerId): Container | null => context.sc_SDK?.getContainer(id) ?? null;
/** Returns the payload as a list of arguments. Null counts as a payload, only undefined stands for none. */
const readPayload = (payload: string | undefined): unknown[] => (payload === undefined ? [] : [JSON.parse(payload)]);
const writeData = (data: unknown): string[] => (data === undefined ? [] : [JSON.stringify(data)]);

function createSdkLoader(gatewayUrl: string, onVersion: (version: string) => void) {
  context.sharedSdkLoader ??= new SDKLoader({ gatewayUrl });
  onVersion(context.sharedSdkLoader.sdkVersion);
}

/** Without the digest of the bundle at the path, the embedded SDK is used. */
function loadSDK(
  sdkVersion: string,
  sdkPath: string,
  onSuccess: (loadTime?: number) => void,
  onError: (message: string) => void,
  sdkDigest?: string,
) {
  const loader = context.sharedSdkLoader;
  const running = loader && loads.get(loader);
  if (context.sc_SDK && !running) return onSuccess();
  if (!loader) return onError("[loadSDK] Failed to load SDK: sdk loader not defined");

  const report = (message: string) => {
    console.error(message);
    try {
      onError(message);
    } catch (failure) {
      console.error("[loadSDK] Error callback failed: ", failure);
    }
  };
  const load = running ?? loader.load({ sdkVersion, sdkPath, sdkDigest }).finally(() => loads.delete(loader));
  loads.set(loader, load);
  load.then(
    ({ bundle, loadTime }) => {
      context.sdk = bundle;
      try {
        onSuccess(loadTime);
      } catch (failure) {
        report(`[loadSDK] Success callback failed: ${(failure as Error).message}`);
      }
    },
    (failure: Error) => report(`[loadSDK] Failed to load SDK: Error: ${failure.message}`),
  );
}

function loadContainer(
  containerId: ContainerId,
  clientWidth: number,
  clientHeight: number,
  assetsHeight: number,
  assetsPath: string,
  machineBundlePath: string,
  gatewayUrl: string,
  isSoundDisabled: boolean,
  isProfilingEnabled: boolean,
  isUITestsApiEnabled: boolean,
  spinConfig: string,
  _onContainerEvent: unknown,
  enabledLogs: unknown,
  machineParams: string,
  metricsData: string,
) {
  const { sc_SDK, sdk } = context;
  if (!sc_SDK || !sdk) return;
  const rect = new sdk.Rect(0, 0, clientWidth, clientHeight);
  const options = new sdk.OptionsBuilder()
    .withClientRect(rect)
    .withBoundingRect(rect)
    .withAssetsHeight(assetsHeight)
    .withAssetsPath(assetsPath || undefined)
    .withMachineBundlePath(machineBundlePath || undefined)
    .withGateway(gatewayUrl)
    .withSoundDisabled(isSoundDisabled)
    .withProfilingEnabled(isProfilingEnabled)
    .withUITestsApiEnabled(isUITestsApiEnabled)
    .withGameFeaturesConfigs(JSON.parse(spinConfig))
    .withEnabledLogs(enabledLogs)
    .withMachineConfig(JSON.parse(machineParams))
    .withMetricsFunnelMetadata(JSON.parse(metricsData))
    .build();
  sc_SDK.create(containerId, options);
}

function subscribeToEvent(
  containerId: ContainerId,
  topic: string,
  event: string,
  callback: (containerId: ContainerId, topic: string, event: string, data?: string) => void,
  isOnce: boolean,
) {
  const handler = (data?: unknown) => callback(containerId, topic, event, ...writeData(data));
  findContainer(containerId)?.outPipe.subscribe(topic, event, handler, isOnce);
}

/** For events that wait for an answer: the host gives it with `resolveEvent`, under the `resolverId` of the event. */
function subscribeAsyncToEvent(
  containerId: ContainerId,
  topic: string,
  event: string,
  callback: (containerId: ContainerId, topic: string, event: string, resolverId: string, data?: string) => void,
  isOnce: boolean,
) {
  const handler = (...values: [Resolver] | [data: unknown, Resolver]) => {
    const sdk = context.sc_SDK;
    if (!sdk) return;
    const [data, resolver] = values.length > 1 ? values : [undefined, values[0]];
    const resolverId = `${topic}:${event}:${++sdk.resolveID}`;
    const resolvers = sdk.subscribeResolve.get(containerId) ?? new Map<string, Resolver>();
    sdk.subscribeResolve.set(containerId, resolvers.set(resolverId, resolver as Resolver));
    callback(containerId, topic, event, resolverId, ...writeData(data));
  };
  findContainer(containerId)?.outPipe.subscribe(topic, event, handler, isOnce);
}

function resolveEvent(containerId: ContainerId, resolverId: string, payload?: string) {
  const resolvers = findContainer(containerId) && context.sc_SDK?.subscribeResolve.get(containerId);
  const resolver = resolvers?.get(resolverId);
  if (!resolver) return;
  resolver(...readPayload(payload));
  resolvers?.delete(resolverId);
}

/** Calls back with "null" when there are no statistics, or no such container. */
function updateStats(containerId: ContainerId, callback: (containerId: ContainerId, statistics: string) => void) {
  callback(containerId, JSON.stringify(findContainer(containerId)?.getStatistics() ?? null));
}

function dispatchContainerEvent(containerId: ContainerId, topic: string, event: string, payload?: string) {
  findContainer(containerId)?.inPipe.dispatch(topic, event, ...readPayload(payload));
}

function retrieveSkinVersion(containerId: ContainerId, callback: (containerId: ContainerId, skin: unknown) => void) {
  const container = findContainer(containerId);
  if (container) callback(containerId, container.currentSkin);
}

function retrieveSdkVersion(callback: (version: string) => void) {
  if (context.sc_SDK) callback(context.sc_SDK.version);
}

function disposeSdk() {
  if (context.sharedSdkLoader) context.sharedSdkLoader.isDisposed = true;
  context.sdk = null;
  context.sharedSdkLoader = null;
  context.sc_SDK = null;
}

function updateContainer(containerId: ContainerId) {
  findContainer(containerId)?.update();
}

function drawContainer(containerId: ContainerId, rendererState: string) {
  const container = findContainer(containerId);
  if (container && context.sdk) container.draw(context.sdk.LayerType.DEFAULT, JSON.parse(rendererState));
}

function destroyContainer(containerId: ContainerId) {
  const { sc_SDK } = context;
  if (!sc_SDK) return;
  sc_SDK.destroy(containerId);
  sc_SDK.subscribeResolve.delete(containerId);
  if (!sc_SDK.subscribeResolve.size) sc_SDK.resolveID = 0;
}

Object.assign(globalThis, {
  createSdkLoader,
  loadSDK,
  loadContainer,
  subscribeToEvent,
  subscribeAsyncToEvent,
  resolveEvent,
  updateStats,
  dispatchContainerEvent,
  retrieveSkinVersion,
  retrieveSdkVersion,
  disposeSdk,
  updateContainer,
  drawContainer,
  destroyContainer,
});
