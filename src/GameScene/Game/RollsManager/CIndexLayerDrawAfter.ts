import type { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";

/** Numbered layers below a node, made on demand. A new layer gets the z-order of one with a higher number, if any. */
export class CIndexLayerDrawAfter extends CSprite {
  readonly m_layersList = new Map<number, CSprite>();
  readonly m_rootLayer = new CSprite();

  constructor(root: CNode) {
    super();
    root.AddChild(this.m_rootLayer);
  }

  GetDrawAfterLayer(indexLayer: number): CSprite | null {
    if (indexLayer < 0) return null;
    return this.m_layersList.get(indexLayer) ?? this.#makeLayer(indexLayer);
  }

  #makeLayer(indexLayer: number): CSprite {
    const layer = new CSprite();
    this.m_rootLayer.AddChild(layer);
    layer.SetName(`IndexLayerDrawAfter::LayerDrawAfterLayer_${indexLayer}`);
    const next = [...this.m_layersList].find(([index]) => index > indexLayer);
    if (next) layer.SetZOrder(next[1].GetZOrder());
    this.m_layersList.set(indexLayer, layer);
    return layer;
  }
}
