import { SourceKind } from "../compositions/Layer";
import type { Player } from "../compositions/Player";
import { findSources } from "../compositions/search";
import { EngineNode } from "../scene/EngineNode";
import { EngineHint, HintState } from "./EngineHint";
import { EnginePressable } from "./EnginePressable";

/** A hint drawn by a composition, which plays its "show" and "hide". */
export class EngineTooltip extends EngineHint {
  art: Player | null = null;
  isClosedByTouch = false;
  /** Whether the manager hides the tooltip when it shows another one. */
  isManaged = true;
  readonly onCustomPress = this.handlers();
  private customButton: EnginePressable | null = null;

  /** Draws the tooltip by this art, which may lie elsewhere in the scene. */
  setArt(art: Player) {
    this.art = art;
    this.detector = art;
    art.isVisible = this.isOnScreen;
  }

  setCustomButton(name: string) {
    this.customButton?.onPress.remove(this);
    const button = this.art && findSources(this.art, SourceKind.ET_Button, name)[0];
    this.customButton = button instanceof EnginePressable ? button : null;
    this.customButton?.onPress.add(this, () => this.onCustomPress.run());
  }

  protected override wasTouched(isOver: boolean) {
    if (isOver && this.isClosedByTouch) this.hide();
    else super.wasTouched(isOver);
  }

  protected override enter(state: EngineHint["state"]) {
    super.enter(state);
    if (!this.art) return;
    this.art.isVisible = this.isOnScreen;
    if (state === HintState.startShow) this.play(this.art, "show");
    if (state === HintState.startHide) this.play(this.art, "hide");
  }

  private play(art: Player, loopPoint: string) {
    if (art.goTo(loopPoint, true)) art.timeline.next();
  }
}

/** Keeps tooltips by name, and shows one at a time. */
export class EngineTooltipManager extends EngineNode {
  /** Seconds that a tooltip stays: one that the player has opened, and one that has opened by itself. */
  manualCloseTime = 180;
  automaticCloseTime = 5;
  private readonly tooltips = new Map<string, EngineTooltip>();
  private latest: EngineTooltip | null = null;

  add(name: string, art: Player) {
    this.tooltips.get(name)?.delete();
    const tooltip = new EngineTooltip(this.world);
    tooltip.name = name;
    tooltip.setArt(art);
    this.tooltips.set(name, tooltip);
    this.addChild(tooltip);
  }

  get(name: string): EngineTooltip | null {
    const tooltip = this.tooltips.get(name);
    return tooltip && !tooltip.isDeleted ? tooltip : null;
  }

  get onScreen(): EngineTooltip | null {
    return this.latest?.isOnScreen && !this.latest.isDeleted ? this.latest : null;
  }

  show(name: string, closeTime: number, callback: (() => void) | null) {
    const tooltip = this.get(name);
    if (!tooltip) return;
    for (const other of this.tooltips.values()) if (other !== tooltip && other.isManaged) other.hide();
    this.latest = tooltip;
    tooltip.showTime = closeTime;
    if (callback && tooltip.state === HintState.show) this.world.later(callback);
    else if (callback) tooltip.onShow.add(null, callback, true);
    tooltip.show();
  }

  hideAll(isHurried: boolean) {
    for (const tooltip of this.tooltips.values()) tooltip.hide(isHurried);
  }
}
