export const QUOPPER_PROTOCOL_FEATURE_ID = "quopper";

export const QuopperProtocolCode = Object.freeze({
  NONE: 0,
  HELLO: 1,
  GET_WIDGET: 2,
  UPDATE_WIDGET_COUNTER: 3,
  WIDGET_LOCK_TOOLTIP_BUTTON_PRESSED: 4,
  SHOW_WIDGET_READY_TO_PLAY_TOOLTIP: 5,
  GET_MARKETING_SPINS: 6,
  UNLOCK_WIDGET_WITH_OPENING: 7,
  OPEN_MAIN_SCREEN_POPUP_FROM_PACK_FLOW: 8,
  SPINS_RECEIVE_ANIMATION_HIT: 9,
  GET_FEATURE_WIDGET_VIEW: 10,
});

/** A message with one of the codes above. */
export class QuopperProtocolData {
  constructor(
    public code: number,
    public value: unknown,
  ) {}
}

/** The value of a message about the widget's counter. */
export class QuopperProtocolWidgetCounterData {
  constructor(
    public cardSpins: number,
    public cardSpinsBoosted: number,
  ) {}
}
