import { beforeEach, expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PromoSequence } from "#headless/promotions/PromoSequence";
import { Promotions } from "#headless/promotions/Promotions";
import { host } from "#headless/testing";
import { CPromoSequence, ePromoSequence as e } from "#PromoSequence";

const behind = host.get(PromoSequence);
beforeEach(() => behind.steps.clear());

it("is asked for until there is one", () => {
  host.replace("JsPromoSequence_Get", () => null);
  expect(CPromoSequence.Get()).toBeNull();
  host.restore();
  expect(CPromoSequence.Get()).not.toBeNull();
  expect(CPromoSequence.Get()).toBe(CPromoSequence.Get());
});

it("keeps all 64 bits of a step apart", () => {
  const values = Object.values(e);
  expect(new Set(values).size).toBe(38);
  expect(values).not.toContain(2 ** 35);
  expect([e.ePromoSequence_HourlyCollect, e.ePromoSequence_DailyGift_Last]).toEqual([2147483648, 137438953472]);
  const sequence = CPromoSequence.Get()!;
  sequence.AddToSequence(e.ePromoSequence_LowBalance);
  expect(sequence.SequenceContains(e.ePromoSequence_LowBalance)).toBe(true);
  expect(sequence.SequenceContains(e.ePromoSequence_LoginPromotion)).toBe(false);
  sequence.RemoveFromSequence(e.ePromoSequence_LoginPromotion);
  expect(sequence.SequenceContains(e.ePromoSequence_LowBalance)).toBe(true);
});

it("shows its popups in order whenever the player comes into the lobby, and tells of its end", () => {
  const sequence = CPromoSequence.Get()!;
  const listener = new CNode();
  let ends = 0;
  sequence.AddHandlerForEvent(engine.EVENT_PROMO_SEQUENCE_FINISHED, listener, () => ends++);
  const { ePT_FifthLoginPopUp } = engine.ePromoTrigger;
  host.get(Promotions).offers.set(ePT_FifthLoginPopUp, { path: "offer.xae", data: {} });
  for (const step of [e.ePromoSequence_Gdpr, e.ePromoSequence_LoginPromotion, e.ePromoSequence_FifthLoginPromotion]) {
    sequence.AddToSequence(step);
  }
  host.get(MainScreen).buildLobby();
  host.frame();
  expect([sequence.SequenceContains(e.ePromoSequence_Gdpr), host.get(Promotions).shown]).toEqual([false, []]);
  sequence.ShowNextPopup();
  expect(host.get(Promotions).shown).toEqual([ePT_FifthLoginPopUp]);
  sequence.ShowNextPopup();
  sequence.ShowNextPopup();
  expect(sequence.GetIsFinished()).toBe(false);
  host.frame();
  expect([sequence.GetIsFinished(), ends]).toEqual([true, 1]);
  host.get(MainScreen).buildLobby();
  host.advance(0.1);
  expect(ends).toBe(2);
});
