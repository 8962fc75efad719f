import { CNode } from "#CorvelFramework/CNode";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { MMath } from "#CorvelFramework/Utils/MMath";
import type { Vector } from "#engine";

/**
 * The base for shaking sprites: plays a composition, and puts the sprites back at its end. The owner adds this node to
 * the scene, names the sprites with `AddNode`, and deletes none of them before this node.
 */
export class CShakeFeatureBase extends CNode {
  /** The name of the layer whose position moves the sprites. */
  m_defaultLayer = "Null 3";
  /** The sprites, with their places at rest. */
  protected readonly shakenNodes = new Map<CSprite, Vector>();
  protected readonly shakeTimeline: CAEPlayer;

  constructor(path: string) {
    super();
    this.SetName("ShakeFeatureBase");
    this.SetJsObject();
    this.shakeTimeline = new CAEPlayer(path);
    this.AddChild(this.shakeTimeline);
    this.shakeTimeline.SetAnchorPoint([0.5, 0.5]).SetPosition([0, 0]);
    this.shakeTimeline.SetOnEndPlay(this, () => this.ResetShake());
    this.shakeTimeline.SetActive(false);
  }

  /** Adds a sprite to shake. After each shake, the sprite returns to its present place. */
  AddNode(node: CSprite) {
    this.shakenNodes.set(node, node.GetPosition());
  }

  RunShake() {
    this.shakeTimeline.SetActive(true);
    this.shakeTimeline.Replay(false);
    this.shakeTimeline.NextLoopPoint();
  }

  ResetShake() {
    this.shakeTimeline.SetActive(false);
    this.shakeTimeline.Replay(false);
    for (const [node, place] of this.shakenNodes) node.SetPosition(place);
  }
}

/** Shakes sprites: they move along with the layer `m_defaultLayer`. The owner has to call `EnableUpdateFromJs`. */
export class CShakeFeatureMove extends CShakeFeatureBase {
  m_amplCoef = 1;

  override Update(_dt: number) {
    if (!this.shakenNodes.size || !this.shakeTimeline.GetActive()) return;
    const layer = this.shakeTimeline.FirstLayer(this.m_defaultLayer);
    if (!layer) return;
    const offset = MMath.vec2mult(layer.GetPosition(), this.m_amplCoef);
    for (const [node, place] of this.shakenNodes) node.SetPosition(MMath.vec2add(place, offset));
  }
}
