/*
 * Runs every cast on nodes of several kinds and compares the class names of the wrappers that come
 * back. A node can pass more than one cast, since a derived kind also counts as its base.
 */
import { expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteFBO } from "#CorvelFramework/Graphics/FBO/CSpriteFBO";
import { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import {
  CastToAELayer,
  CastToAEPlayer,
  CastToButton,
  CastToCAnimation,
  CastToCSoundOAL,
  CastToFontLabel,
  CastToParseLayer,
  CastToSmoothLabel,
  CastToSprite,
  CastToSpriteFBO,
} from "#CorvelFramework/Utils/CastTo";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";

/**
 * The expected lists below follow this order.
 */
const casts = [
  CastToSprite,
  CastToAELayer,
  CastToAEPlayer,
  CastToParseLayer,
  CastToCAnimation,
  CastToSpriteFBO,
  CastToSmoothLabel,
  CastToFontLabel,
  CastToButton,
  CastToCSoundOAL,
];

it("a cast wraps the same node anew, or answers null for another kind", () => {
  const parent = new CNode();
  const kindsOf = (child: CNode) => {
    parent.AddChild(child);
    // The parent keeps the children of earlier calls, so the last one is the node just added.
    const [found] = parent.GetChildren().slice(-1);
    return casts.flatMap((cast) => {
      const wrapper = cast(found);
      // A cast must keep the engine's node but never hand back the wrapper that was added.
      if (wrapper) expect([wrapper.engineHandle, wrapper === child]).toEqual([child.engineHandle, false]);
      return wrapper ? [wrapper.constructor.name] : [];
    });
  };
  expect(kindsOf(new CNode())).toEqual([]);
  expect(kindsOf(new CSpriteFBO(new CSprite()))).toEqual(["CSprite", "CSpriteFBO"]);
  // The smooth label comes before the font label because of the order in `casts`, not because of
  // its class.
  expect(kindsOf(new CSmoothNumChangeLabel(""))).toEqual(["CSprite", "CSmoothNumChangeLabel", "CBMFontLabel"]);
  expect(kindsOf(PlaySound(parent, "win.mp3")!)).toEqual(["CSoundOAL"]);
  expect(casts.map((cast) => cast(null))).toEqual(casts.map(() => null));
});

it("a sound without a parent is none", () => {
  expect(PlaySound(null, "win.mp3")).toBeNull();
});
