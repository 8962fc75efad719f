import { expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCoinShooting } from "#Common/CoinShooting/CCoinShooting";
import { ShootingBase } from "#Common/CoinShooting/ShootingBase";
import { ShootingInBalanceBar } from "#Common/CoinShooting/ShootingInBalanceBar";
import { BalanceBarParams, ShootingParams } from "#Common/CoinShooting/ShootingParams";
import { CSprite } from "#CorvelFramework/CSprite";
import { host } from "#headless/testing";

const root = CCasinoSceneManager.Get();

it("reports the last coin once, after the flight's duration", () => {
  const params = new ShootingParams();
  params.duration = 1.5;
  const flight = new CCoinShooting(params);
  root.AddChild(flight);
  const calls: string[] = [];
  flight.AddOnFirstCoinFinishedHandler(root, () => calls.push("first"));
  flight.AddOnLastCoinFinishedHandler(root, () => {
    calls.push("last");
    flight.Delete();
  });
  flight.Play([10, 20], new BalanceBarParams());
  flight.Play([10, 20], new BalanceBarParams());
  host.advance(1.4);
  expect(calls).toEqual(["first"]);
  host.advance(2);
  expect(calls).toEqual(["first", "last"]);
});

it("sends the parameters as they are declared, and each kind of target in its form", () => {
  const created = host.record("JsShootingInBalanceBar");
  const flight = new ShootingInBalanceBar(new ShootingParams());
  expect(created[0]?.[0]).toBe(
    '{"resourcePath":"","resourceName":"","pyroName":"","coinInterval":0.1666,"curveFactor":0.25,"duration":2,' +
      '"autoDelete":true,"addSoundOnPlay":false,"soundPath":"","flyType":"DefaultShootingFly"}',
  );
  const played = host.record("JsShootingInBalanceBar_Play");
  const [one, other] = [new CSprite(), new CSprite()];
  flight.Play(one, other);
  flight.Play([1, 2], [3, 4]);
  flight.Play([1, 2], new BalanceBarParams());
  expect(played.map(([, from, to]) => [from, to])).toEqual([
    [one.engineHandle, other.engineHandle],
    [
      [1, 2],
      [3, 4],
    ],
    [[1, 2], JSON.stringify(new BalanceBarParams())],
  ]);
});

it("refuses a flight between a sprite and a place", () => {
  const flight = new ShootingBase(new ShootingParams());
  expect(() => flight.Play(new CSprite(), 5)).toThrow(
    "Incorrect type for one or both parameters, arg1 = object , arg2 = number",
  );
});
