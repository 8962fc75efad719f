import { CNode } from "#CorvelFramework/CNode";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { MMath } from "#CorvelFramework/Utils/MMath";
import type { Vector } from "#engine";

/**
 * Shakes sprites to the time of a composition. Its owner adds it to the scene, names the sprites, and keeps them alive
 * as long as the shake.
 */
export class CShakeFeatureBase extends CNode {
  /** The layer of the composition whose position is the offset. */
  m_defaultLayer = "Null 3";
  /** With their places at rest. */
  protected readonly nodes = new Map<CSprite, Vector>();
  protected readonly holder: CAEPlayer;

  constructor(path: string) {
    super();
    this.SetName("ShakeFeatureBase");
    this.SetJsObject();
    this.holder = new CAEPlayer(path);
    this.AddChild(this.holder);
    this.holder.SetAnchorPoint([0.5, 0.5]).SetPosition([0, 0]);
    this.holder.SetOnEndPlay(this, () => this.ResetShake());
    this.holder.SetActive(false);
  }

  /** The sprite goes back to the place where it is now. */
  AddNode(node: CSprite) {
    this.nodes.set(node, node.GetPosition());
  }

  RunShake() {
    this.holder.SetActive(true);
    this.holder.Replay(false);
    this.holder.NextLoopPoint();
  }

  ResetShake() {
    this.holder.SetActive(false);
    this.holder.Replay(false);
    for (const [node, place] of this.nodes) node.SetPosition(place);
  }
}

/** Moves the sprites by the offset, in every frame for which its owner has switched updates on. */
export class CShakeFeatureMove extends CShakeFeatureBase {
  m_amplCoef = 1;

  override Update(_dt: number) {
    if (!this.nodes.size || !this.holder.GetActive()) return;
    const layer = this.holder.FirstLayer(this.m_defaultLayer);
    if (!layer) return;
    const offset = MMath.vec2mult(layer.GetPosition(), this.m_amplCoef);
    for (const [node, place] of this.nodes) node.SetPosition(MMath.vec2add(place, offset));
  }
}
