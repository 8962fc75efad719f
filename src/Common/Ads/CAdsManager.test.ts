import { expect, it } from "vitest";
import { CAdsManager } from "#Common/Ads/CAdsManager";
import { CNode } from "#CorvelFramework/CNode";
import { Ads } from "#headless/promotions/Ads";
import { host } from "#headless/testing";

const ads = host.get(Ads);

it("tells the owner once of each ad, however often he registered", () => {
  const owner = new CNode();
  const calls: string[] = [];
  CAdsManager.SetOnShowedEvent(owner, () => calls.push("first"));
  CAdsManager.SetOnShowedEvent(owner, () => calls.push("second"));
  CAdsManager.Show();
  CAdsManager.Show();
  expect([calls, CAdsManager.IsAvailable()]).toEqual([[], false]);
  host.advance(20);
  expect([calls, CAdsManager.IsAvailable()]).toEqual([["second"], true]);
  owner.Delete();
  CAdsManager.Show();
  host.advance(20);
  expect(calls).toEqual(["second"]);
});

it("tells of an ad that can't be displayed", () => {
  const owner = new CNode();
  const calls: string[] = [];
  CAdsManager.SetOnShowedEvent(owner, () => calls.push("shown"));
  CAdsManager.SetOnDidFailToDisplayAdEvent(owner, () => calls.push("failed"));
  ads.isFailing = true;
  CAdsManager.Show();
  host.advance(20);
  ads.isFailing = false;
  expect(calls).toEqual(["failed"]);
});

it("offers no ad for a while after the player closed such an offer", () => {
  CAdsManager.HandleAdCloseCooldown(CAdsManager.GetBestAdUnitId(), 31);
  expect([CAdsManager.IsAvailable(), CAdsManager.IsAvailableWithCheckCooldown()]).toEqual([true, false]);
  CAdsManager.ShowWithCheckCooldown();
  expect(ads.isOnScreen).toBe(false);
  host.advance(ads.cooldown + 1);
  expect(CAdsManager.IsAvailableWithCheckCooldown()).toBe(true);
});
