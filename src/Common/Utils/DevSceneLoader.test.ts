/*
 * Adds the popup to the scene manager and runs one frame before asking whether it is on screen.
 * Its last child must cover the screen in opaque black, and Close must take effect without another
 * frame.
 */
import { expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { DevSceneLoader } from "#Common/Utils/DevSceneLoader";
import { host } from "#headless/testing";

it("blackens the screen and goes without a closing", () => {
  const loader = new DevSceneLoader();
  CCasinoSceneManager.Get().AddPopUp(loader);
  host.frame();
  expect(CCasinoSceneManager.Get().IsAnyPopUpOnScreen()).toBe(true);
  const black = loader.GetChildren().at(-1);
  expect(host.behind(black as DevSceneLoader)).toMatchObject({ size: loader.GetScreenSize(), colour: [0, 0, 0, 1] });
  loader.Close();
  expect(CCasinoSceneManager.Get().IsAnyPopUpOnScreen()).toBe(false);
});
