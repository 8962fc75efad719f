import { expect, it } from "vitest";
import { CAutoCollect } from "#AutoCollect/CAutoCollect";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { EngineSprite } from "#headless/scene/EngineSprite";
import { host } from "#headless/testing";

it("is held until the engine deletes it", () => {
  const account = host.get(PlayerAccount);
  expect(CAutoCollect.Get()).toBeNull();
  account.autoCollect = new EngineSprite(host.world);
  const first = CAutoCollect.Get();
  expect(first).not.toBeNull();
  expect(CAutoCollect.Get()).toBe(first);
  account.autoCollect.delete();
  expect(CAutoCollect.Get()).toBeNull();
  account.autoCollect = new EngineSprite(host.world);
  expect(CAutoCollect.Get()!.proxy).not.toBeNull();
});
