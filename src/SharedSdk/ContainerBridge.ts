import type { Container, ContainerCalls, ContainerId, Resolver, SdkInstance, SdkModule } from "#engine/webContainers";
import { SDKLoader, type SdkLoadResult } from "#SharedSdk/SDKLoader";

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
const readPayload = (json: string | undefined): unknown[] => (json === undefined ? [] : [JSON.parse(json)]);
const writeData = (data: unknown): string[] => (data === undefined ? [] : [JSON.stringify(data)]);

/** The functions that the host calls by name in the context in which its slot-machine containers run. */
const calls: ContainerCalls = {
  createSdkLoader(gatewayUrl, onVersion) {
    context.sharedSdkLoader ??= new SDKLoader({ gatewayUrl });
    onVersion(context.sharedSdkLoader.sdkVersion);
  },

  loadSDK(sdkVersion, sdkPath, onSuccess, onError, sdkDigest) {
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
  },

  loadContainer(
    containerId,
    clientWidth,
    clientHeight,
    assetsHeight,
    assetsPath,
    machineBundlePath,
    gatewayUrl,
    isSoundDisabled,
    isProfilingEnabled,
    isUITestsApiEnabled,
    spinConfigJson,
    _onContainerEvent,
    enabledLogs,
    machineParamsJson,
    metricsJson,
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
      .withGameFeaturesConfigs(JSON.parse(spinConfigJson))
      .withEnabledLogs(enabledLogs)
      .withMachineConfig(JSON.parse(machineParamsJson))
      .withMetricsFunnelMetadata(JSON.parse(metricsJson))
      .build();
    sc_SDK.create(containerId, options);
  },

  subscribeToEvent(containerId, topic, event, callback, isOnce) {
    const handler = (data?: unknown) => callback(containerId, topic, event, ...writeData(data));
    findContainer(containerId)?.outPipe.subscribe(topic, event, handler, isOnce);
  },

  subscribeAsyncToEvent(containerId, topic, event, callback, isOnce) {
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
  },

  resolveEvent(containerId, resolverId, json) {
    const resolvers = findContainer(containerId) && context.sc_SDK?.subscribeResolve.get(containerId);
    const resolver = resolvers?.get(resolverId);
    if (!resolver) return;
    resolver(...readPayload(json));
    resolvers?.delete(resolverId);
  },

  updateStats(containerId, callback) {
    callback(containerId, JSON.stringify(findContainer(containerId)?.getStatistics() ?? null));
  },

  dispatchContainerEvent(containerId, topic, event, json) {
    findContainer(containerId)?.inPipe.dispatch(topic, event, ...readPayload(json));
  },

  retrieveSkinVersion(containerId, callback) {
    const container = findContainer(containerId);
    if (container) callback(containerId, container.currentSkin);
  },

  retrieveSdkVersion(callback) {
    if (context.sc_SDK) callback(context.sc_SDK.version);
  },

  disposeSdk() {
    if (context.sharedSdkLoader) context.sharedSdkLoader.isDisposed = true;
    context.sdk = null;
    context.sharedSdkLoader = null;
    context.sc_SDK = null;
  },

  updateContainer(containerId) {
    findContainer(containerId)?.update();
  },

  drawContainer(containerId, rendererStateJson) {
    const container = findContainer(containerId);
    if (container && context.sdk) container.draw(context.sdk.LayerType.DEFAULT, JSON.parse(rendererStateJson));
  },

  destroyContainer(containerId) {
    const { sc_SDK } = context;
    if (!sc_SDK) return;
    sc_SDK.destroy(containerId);
    // `resolveID` goes on: a late answer for this container must not reach a request of the next one.
    sc_SDK.subscribeResolve.delete(containerId);
  },
};

Object.assign(globalThis, calls);
