import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { handleOf, handleOrNull } from "#CorvelFramework/Utils/handles";
import type { Handle } from "#engine";
import type { BoxAnimation } from "#engine/layoutBox";

/** How a layout box changes with an animation. Where `animTime` or `ease` is null, the settings of the box apply. */
export class DboxAnimParams implements BoxAnimation {
  animTime: number | null = null;
  ease: unknown = null;
  listener: Handle | null = null;
  beforeAnimState: string | null = null;
  startAnimState: string | null = null;
  afterAnimState: string | null = null;
  animFinishHandler: (() => void) | null = null;
  timeOffset: number | null = null;
  customHideAnimForLayer: ((layer: Handle) => unknown) | null = null;
  customShowAnimForLayer: ((layer: Handle) => unknown) | null = null;
  recalculateIndexes = false;

  constructor(node: CNode | null = null, animFinishHandler: (() => void) | null = null) {
    this.listener = handleOrNull(node);
    this.animFinishHandler = animFinishHandler;
  }

  SetListener(listener: CNode) {
    this.listener = handleOf(listener);
  }

  SetAnimFinishHandler(node: CNode, animFinishHandler: () => void) {
    this.SetListener(node);
    this.animFinishHandler = animFinishHandler;
  }

  /** Called for each layer that the change hides. */
  SetCustomHideAnimForLayer(callback: (layer: AELayer) => unknown) {
    this.customHideAnimForLayer = layerCallback(callback);
  }

  /** Called for each layer that the change shows. */
  SetCustomShowAnimForLayer(callback: (layer: AELayer) => unknown) {
    this.customShowAnimForLayer = layerCallback(callback);
  }
}

function layerCallback(callback: (layer: AELayer) => unknown) {
  return (layer: Handle) => callback(new AELayer(new CProxy(layer)));
}
