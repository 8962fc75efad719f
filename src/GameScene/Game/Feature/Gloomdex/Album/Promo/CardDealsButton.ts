/*
 * Shows a button with a countdown to the end of an offer. A repeating action, added in the
 * constructor, runs `DealsUpdate`, which compares the server's time with the span given to
 * `InitTime` and either refreshes the label or hides the button. Nothing in the class shows it
 * again, so that is up to the caller, through `SetActiveDeals`.
 */
import { CCommon } from "#Common/CGameCommon";
import { CActionRepeate } from "#CorvelFramework/Actions/CActionRepeate";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { FeatureUtils } from "#Features/Common/FeatureUtils";

const UPDATE_TIME = 0.3;

/** The button in the card store that leads to the offer of packs for money, with the time left. */
export class CardDealsButton extends CSprite {
  /** Start and end of the offer, in the server's time; 0 until `InitTime` is called. */
  m_startTime = 0;
  m_endTime = 0;
  m_timerLabel: CBMFontLabel | null = null;
  readonly m_activationAction: CActionRepeate;
  readonly m_res: CAEPlayer;

  constructor(path: string, onPress: () => void) {
    super();
    this.m_activationAction = new CActionRepeate(
      ACTION_WAIT_AND_RUN_EVENT(UPDATE_TIME, this, () => this.DealsUpdate()),
    );
    this.AddAction(this.m_activationAction);
    this.m_res = new CAEPlayer(path);
    this.AddChild(this.m_res);

    const button = this.m_res.FirstButton("btn_card_deals");
    const looks = this.m_res.FirstAEPlayer("ae_card_deals");
    // Without either part no handlers are set and the label stays null, so updates write no time.
    if (!button || !looks) return;
    const show = (look: string) => () => looks.SetLoopPointByName(look, true);
    button.SetName("btn_card_deals");
    button.SetOnPressHandler(this, onPress);
    button.SetOnSelectHandler(this, show("pressed"));
    button.SetOnUnSelectHandler(this, show("normal"));
    button.SetOnMouseSelectHandler(this, show("hover"));
    button.SetOnMouseUnSelectHandler(this, show("normal"));
    this.m_timerLabel = looks.FirstFontLabel("timer");
  }

  InitTime(start: number, end: number) {
    this.m_startTime = start;
    this.m_endTime = end;
  }

  SetActiveDeals(on: boolean) {
    this.SetActive(on);
  }

  DealsUpdate() {
    // Before `InitTime` both times are 0, which counts as no offer, so an update hides the button.
    if (!this.IsAvailable()) return this.SetActiveDeals(false);
    const left = this.m_endTime - CCommon.Get().GetServerTime();
    this.m_timerLabel?.SetText(FeatureUtils.FormatTime(left, false, true));
  }

  IsAvailable(): boolean {
    const now = CCommon.Get().GetServerTime();
    // The start is excluded and the end included: for 100 to 200, 100 is too early, 200 still
    // counts with 0 left, and 201 is over.
    return this.m_startTime < now && now <= this.m_endTime;
  }
}
