/*
 * Slot machines that run in a web context, each in a container of an SDK: what an engine calls there, once
 * `web/container_sdk.js` has run, and what the client needs of the SDK.
 */

/** Chosen by the engine. */
export type ContainerId = string | number;

/**
 * The global functions of the web context, in the order of the calls. Those for a container do nothing without an SDK,
 * or a container of that id. Arguments called `json` or `...Json` are JSON text: if it is broken, the call throws.
 */
export interface ContainerCalls {
  /** `onVersion` gets the version of the embedded SDK. */
  createSdkLoader(gatewayUrl: string, onVersion: (version: string) => void): void;
  /**
   * Loads the SDK, unless one runs already: to change its version, call `disposeSdk` and `createSdkLoader` first.
   * `sdkDigest` is the SHA-256 of the file at `sdkPath`, in hexadecimal digits: without it, the embedded SDK is used.
   * `loadTime` is in milliseconds, and 0 for the embedded SDK.
   */
  loadSDK(
    sdkVersion: string,
    sdkPath: string,
    onSuccess: (loadTime?: number) => void,
    onError: (message: string) => void,
    sdkDigest?: string,
  ): void;

  /** Opens a machine. What its arguments do is up to the SDK; `onContainerEvent` is never called. */
  loadContainer(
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
    spinConfigJson: string,
    onContainerEvent: unknown,
    enabledLogs: unknown,
    machineParamsJson: string,
    metricsJson: string,
  ): void;
  /** Until the container is destroyed, `callback` gets the events that it sends; with `isOnce`, only the first one. */
  subscribeToEvent(
    containerId: ContainerId,
    topic: string,
    event: string,
    callback: (containerId: ContainerId, topic: string, event: string, json?: string) => void,
    isOnce: boolean,
  ): void;
  /** The same for events that wait for an answer: give it with `resolveEvent`, under the `resolverId` of the event. */
  subscribeAsyncToEvent(
    containerId: ContainerId,
    topic: string,
    event: string,
    callback: (containerId: ContainerId, topic: string, event: string, resolverId: string, json?: string) => void,
    isOnce: boolean,
  ): void;

  // In each frame
  updateContainer(containerId: ContainerId): void;
  /** What `rendererStateJson` holds is up to the SDK. */
  drawContainer(containerId: ContainerId, rendererStateJson: string): void;

  // At any time
  dispatchContainerEvent(containerId: ContainerId, topic: string, event: string, json?: string): void;
  resolveEvent(containerId: ContainerId, resolverId: string, json?: string): void;
  /** Calls back with "null" when there are no statistics, or no such container. */
  updateStats(containerId: ContainerId, callback: (containerId: ContainerId, json: string) => void): void;
  retrieveSkinVersion(containerId: ContainerId, callback: (containerId: ContainerId, skin: unknown) => void): void;
  retrieveSdkVersion(callback: (version: string) => void): void;

  destroyContainer(containerId: ContainerId): void;
  /** Drops the SDK and its loader. Destroy the containers first. */
  disposeSdk(): void;
}

/** What the file of an SDK leaves in a variable `sdk`. It also puts an `SdkInstance` into the global `sc_SDK`. */
export interface SdkModule {
  SDK: { version: string };
  LayerType: { DEFAULT: unknown };
  OptionsBuilder: new () => OptionsBuilder;
  SwipeGesture: unknown;
  TouchGesture: unknown;
  Rect: new (x: number, y: number, width: number, height: number) => object;
}

type Setter = (value?: unknown) => OptionsBuilder;

export interface OptionsBuilder {
  withClientRect: Setter;
  withBoundingRect: Setter;
  withAssetsHeight: Setter;
  withAssetsPath: Setter;
  withMachineBundlePath: Setter;
  withGateway: Setter;
  withSoundDisabled: Setter;
  withProfilingEnabled: Setter;
  withUITestsApiEnabled: Setter;
  withGameFeaturesConfigs: Setter;
  withEnabledLogs: Setter;
  withMachineConfig: Setter;
  withMetricsFunnelMetadata: Setter;
  build(): object;
}

/** The SDK as it runs. It has `resolveID` and `subscribeResolve` only for the client: they begin as 0 and empty. */
export interface SdkInstance {
  version: string;
  resolveID: number;
  subscribeResolve: Map<ContainerId, Map<string, Resolver>>;
  getContainer(id: ContainerId): Container | null | undefined;
  create(id: ContainerId, options: object): void;
  destroy(id: ContainerId): void;
}

/** A running slot machine. */
export interface Container {
  /** Handlers get the data of an event, if it has any, and then its `Resolver`, if it waits for an answer. */
  outPipe: { subscribe(topic: string, event: string, handler: (...values: any[]) => void, isOnce: boolean): void };
  inPipe: { dispatch(topic: string, event: string, data?: unknown): void };
  currentSkin: unknown;
  getStatistics(): object | null | undefined;
  update(): void;
  draw(layer: unknown, rendererState: unknown): void;
}

/** Gives the answer to an event that waits for one. */
export type Resolver = (answer?: unknown) => void;
