import { expect, it } from "vitest";
import { CUser } from "#Common/CUser";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { host } from "#headless/testing";
import { CLoginProcess } from "#JsLoginProcess";

const account = host.get(PlayerAccount);
const user = CUser.Get();

it("keeps the shown balance and the server's apart", () => {
  user.SetBalance(500);
  user.SetServerBalance(700);
  const added = host.record("JsUserAddBalance");
  user.AddBalance(30);
  expect([user.GetBalance(), account.toldBalance]).toEqual([530, 700]);
  expect(added[0]!.slice(1)).toEqual([30, engine.User.eBalanceSource.eUnknownSource]);
});

it("reads the bet ladder in pairs", () => {
  account.bets = [
    [100, 0],
    [250.5, engine.tb_UltraBet + 0.7],
  ];
  expect(user.GetBets()).toEqual([
    { m_bet: 100, m_type: 0 },
    { m_bet: 250.5, m_type: engine.tb_UltraBet },
  ]);
  account.bets = [];
  expect(user.GetBets()).toEqual([]);
});

it("hands boosters on, and nothing as an empty text", () => {
  const sent = host.record("JsUser_SetXpPromotionBoostInfo");
  user.SetXpPromotionBoostInfo({ activeBooster: { timeLeftInSeconds: 60, multiplier: 2 } });
  expect(user.GetXpPromoBoostInfo()).toEqual([{ endTime: engine.JsUtil_time(0) + 60, multiplier: 2 }]);
  user.SetXpPromotionBoostInfo(null);
  expect(user.GetXpPromoBoostInfo()).toEqual([]);
  expect(sent.at(-1)![1]).toBe("");
  expect(user.GetStatusHourlyBonus()).toBeNull();
});

it("tells of domain data while the listener lives, and survives what can't be read", () => {
  const listener = new CNode();
  const heard: unknown[] = [];
  user.AddDomainOnDataChangeHandler("user_profile", listener, (data) => {
    heard.push(data);
    if (data.fails) throw new Error("no");
  });
  account.receiveDomain("user_profile", '{"a":1}');
  account.receiveDomain("other", '{"a":2}');
  account.receiveDomain("user_profile", '{"fails":true}');
  expect(host.log.at(-1)).toBe("Error parsing in CUser.AddDomainOnDataChangeHandler: Error: no");
  account.receiveDomain("user_profile", "{");
  expect(host.log.at(-1)).toMatch(/^Error parsing in CUser.AddDomainOnDataChangeHandler: SyntaxError/);
  expect(user.GetDomainData("user_profile")).toBeNull();
  expect(host.log.at(-1)).toMatch(/^Error parsing in CUser.GetDomainData: SyntaxError/);
  listener.Delete();
  account.receiveDomain("user_profile", '{"a":3}');
  expect(user.GetDomainData("user_profile")).toEqual({ a: 3 });
  expect(heard).toEqual([{ a: 1 }, { fails: true }]);
});

it("signs in anew and calls back when the account is known", () => {
  account.nextAccount = { uid: "2002", balance: 900, socialLogins: ["eFacebook"] };
  const topPanel = host.get(MainScreen).buildTopPanel();
  const listener = new CNode();
  const results: unknown[] = [];
  const login = user.CreateLoginProcess(listener, () => results.push(user.GetUid(), user.GetPrevUid()), true)!;
  expect(CLoginProcess.Get()!.IsEqual(login)).toBe(true);
  expect(CLoginProcess.Get()).not.toBe(CLoginProcess.Get());
  expect(results).toEqual([]);
  host.advance(2);
  expect(results).toEqual(["2002", "1001"]);
  expect([user.GetBalance(), topPanel.credits.text]).toEqual([900, "900"]);
  expect(CUser.GetActiveSocialCredentials()).toEqual([engine.User.eKezSocialLoginType.eFacebook]);
  expect([login.proxy, CLoginProcess.Get()]).toEqual([null, null]);

  const ends: string[] = [];
  for (const name of ["one", "other"]) user.CreateLoginProcess(listener, () => ends.push(name));
  host.advance(2);
  expect(ends).toEqual(["one", "other"]);
  host.replace("JsUser_CreateLoginProcess", () => null);
  expect(user.CreateLoginProcess()).toBeUndefined();
  expect(() => new CLoginProcess(null as never)).toThrow("invalid constructor");
});
