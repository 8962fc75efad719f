/*
 * Tests how an avatar goes from spinner to picture and which frame it gets. A stub of the profile
 * feature answers from `records` and holds back the reply to an update request, so a test decides
 * when that reply arrives. The helpers read what was put into the layers of the art and which
 * state the frame layer is in.
 */
import { beforeEach, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { Feature } from "#Features/Base/Feature";
import { featuresList } from "#Features/Base/featuresList";
import { AvatarParams, AvatarShapeTypes } from "#Features/Common/Generic/Components/AvatarParams";
import { UserAvatar } from "#Features/Common/Generic/Components/UserAvatar";
import { box, button, layer, sprite } from "#headless/compositions/art";
import type { Layer } from "#headless/compositions/Layer";
import { host } from "#headless/testing";
import { CustomIcon } from "#headless/widgets/CustomIcon";

// The three empty compositions give the frame paths something to find; `missing.xae`, used below,
// has no entry.
host.art({
  avatar: {
    parts: [
      box("avatar_container", "horizontal", [layer("ph_avatar", [sprite("nobody")])]),
      layer("frame", [layer("ph_frame")], { states: "default,custom", active: "default" }),
      button("btn_avatar"),
    ],
  },
  zyphor_256: {},
  zyphor_round_64: {},
  mine: {},
});

let art: CAEPlayer;
let records: Record<string, { isSubscriber: boolean }>;
let answerUpdate: () => void;

const profile = {
  API_getUserData: (id: string) => records[id],
  API_updateUsersData: (_ids: string[], callback: () => void) => {
    // Kept and not called, like a request still under way; a test runs it to let the answer
    // arrive.
    answerUpdate = callback;
  },
  API_getAvatarFramePath: (kind: string, size: number) => `${kind}_${size}.xae`,
  API_getUserAvatarByUid: (id: string) => (id === "nobody" ? null : new CSprite(`${id}.png`)),
};

beforeEach(() => {
  records = { ann: { isSubscriber: true }, bob: { isSubscriber: false } };
  // Registered again for each test, because the last one removes the feature.
  Feature.AddInstantedFeature(featuresList.eJF_Profiler, profile as unknown as Feature);
  host.replace("JsKivSubscriptionService_IsAvailable", () => true);
  host.errorLog.length = 0;
  art = new CAEPlayer("avatar");
  CCasinoSceneManager.Get().AddChild(art);
});

const placeOf = (name: string) => host.behind<Layer>(art.FirstLayer(name)!);
const frame = () => placeOf("frame").composition!.activeStates.join();
const framePath = () => (placeOf("ph_frame").source as { path?: string } | null)?.path;
const render = (user: string, change: (params: AvatarParams) => void = () => {}) => {
  const params = new AvatarParams();
  change(params);
  return UserAvatar.render(art, user, params);
};

it("shows a spinner until the user is known, then the picture", () => {
  // Without a record the avatar asks for an update and shows the spinner in the size of the
  // picture.
  records = {};
  const avatar = render("ann");
  let presses = 0;
  avatar.onAvatarPressed.AddEventListener(art, () => presses++);
  const { source } = placeOf("ph_avatar");
  expect([source instanceof CustomIcon, source!.size, frame()]).toEqual([true, [256, 256], "default"]);
  // The records are still empty when the answer comes. The picture appears all the same, and the
  // frame stays `default` because a user without a record isn't taken for a subscriber.
  answerUpdate();
  expect([placeOf("ph_avatar").source!.picture, frame(), avatar.getTooltipPlaceholder()]).toEqual([
    "ann.png",
    "default",
    null,
  ]);
  host.press(art.FirstButton("btn_avatar"));
  expect(presses).toBe(1);
  // Here the answer arrives after the art is gone, which must not throw.
  render("late");
  art.Delete();
  answerUpdate();
});

const round = (params: AvatarParams) => Object.assign(params, { shape: AvatarShapeTypes.Round, size: 64 });
/**
 * Sets both paths to one file, so it serves a subscriber, who gets `customZyphorPath`, as well as
 * others, who get `customDefaultPath`.
 */
const own = (path: string) => (params: AvatarParams) =>
  Object.assign(params.frameParams, { customZyphorPath: path, customDefaultPath: path });

// The columns are the user, a change of the parameters, whether subscriptions are available, and
// the expected path. A round avatar of size 64 gives `zyphor_round_64.xae`; no path means that the
// frame layer stays in `default`.
it.each([
  ["ann", undefined, true, "zyphor_256.xae"],
  ["ann", round, true, "zyphor_round_64.xae"],
  ["ann", own("mine.xae"), true, "mine.xae"],
  ["ann", undefined, false, undefined],
  ["bob", own("mine.xae"), true, "mine.xae"],
  ["bob", own("missing.xae"), true, undefined],
  ["bob", undefined, true, undefined],
])("the frame of %s", (user, change, isAvailable, path) => {
  host.replace("JsKivSubscriptionService_IsAvailable", () => isAvailable);
  render(user, change);
  expect([frame(), framePath()]).toEqual([path ? "custom" : "default", path]);
});

it("stays a spinner without a picture, or without the profile feature", () => {
  records.nobody = { isSubscriber: true };
  // The frame doesn't depend on the picture: a subscriber without one gets the custom frame around
  // the spinner.
  render("nobody");
  expect([placeOf("ph_avatar").source instanceof CustomIcon, frame()]).toEqual([true, "custom"]);
  Feature.RemoveInstantedFeatureById(featuresList.eJF_Profiler);
  // A new avatar looks the feature up for itself, so its fetch is rejected and the reason is
  // logged.
  render("ann");
  expect(placeOf("ph_avatar").source).toBeInstanceOf(CustomIcon);
  expect(host.errorLog).toEqual(["UserAvatar: Profile API is not initialized"]);
});
