/**
 * What a bundle of the container SDK must offer, and what it puts into the web context when it has run. The SDK is made
 * by others; only what the loader and the bridge use of it stands here.
 */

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

/** Chosen by the host. */
export type ContainerId = string | number;

/** Gives the answer to an event that waits for one. */
export type Resolver = (answer?: unknown) => void;

/** A running slot machine. */
export interface Container {
  outPipe: { subscribe(topic: string, event: string, handler: (...values: any[]) => void, isOnce: boolean): void };
  inPipe: { dispatch(topic: string, event: string, data?: unknown): void };
  currentSkin: unknown;
  getStatistics(): object | null | undefined;
  update(): void;
  draw(layer: unknown, rendererState: unknown): void;
}

/** The SDK as it runs. It has `resolveID` and `subscribeResolve` only for the bridge. */
export interface SdkInstance {
  version: string;
  resolveID: number;
  subscribeResolve: Map<ContainerId, Map<string, Resolver>>;
  getContainer(id: ContainerId): Container | null | undefined;
  create(id: ContainerId, options: object): void;
  destroy(id: ContainerId): void;
}
