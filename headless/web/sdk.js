// A small SDK for the containers of slot machines. They keep what reaches them; `emit` makes one of them send an event.

class Container {
  currentSkin = "skin 1";
  statistics = null;
  received = [];
  handlers = [];
  outPipe = { subscribe: (topic, event, handler, isOnce) => this.handlers.push({ topic, event, handler, isOnce }) };
  inPipe = { dispatch: (...event) => this.received.push(event) };

  constructor(options) {
    this.options = options;
  }

  getStatistics() {
    return this.statistics;
  }

  update() {
    this.received.push(["update"]);
  }

  draw(layer, state) {
    this.received.push(["draw", layer, state]);
  }

  emit(topic, event, ...values) {
    const isMeant = (entry) => entry.topic === topic && entry.event === event;
    const meant = this.handlers.filter(isMeant);
    this.handlers = this.handlers.filter((entry) => !isMeant(entry) || !entry.isOnce);
    for (const { handler } of meant) handler(...values);
  }
}

class SDK {
  static version = "0.10.4";
  version = SDK.version;
  resolveID = 0;
  subscribeResolve = new Map();
  containers = new Map();

  getContainer(id) {
    return this.containers.get(id);
  }

  create(id, options) {
    this.containers.set(id, new Container(options));
  }

  destroy(id) {
    this.containers.delete(id);
  }
}

class Rect {
  constructor(...sides) {
    this.sides = sides;
  }
}

class OptionsBuilder {
  options = {};

  build() {
    return this.options;
  }
}

const options = `ClientRect BoundingRect AssetsHeight AssetsPath MachineBundlePath Gateway SoundDisabled
  ProfilingEnabled UITestsApiEnabled GameFeaturesConfigs EnabledLogs MachineConfig MetricsFunnelMetadata`;
for (const name of options.split(/\s+/)) {
  OptionsBuilder.prototype[`with${name}`] = function (value) {
    this.options[name] = value;
    return this;
  };
}

// biome-ignore lint/correctness/noUnusedVariables: The client takes what is in `sdk`.
const sdk = { SDK, LayerType: { DEFAULT: "default layer" }, OptionsBuilder, SwipeGesture: {}, TouchGesture: {}, Rect };
globalThis.sc_SDK = new SDK();
