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

  /** The sprite goes back to the place where it is now. */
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

/** Moves the sprites by the offset, in every frame for which its owner has switched updates on. */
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
