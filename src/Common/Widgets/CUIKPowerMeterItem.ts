import type { CNode } from "#CorvelFramework/CNode";
import { OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import type { PowerMeterCalls } from "#engine/client";

/** Which bets a power meter counts. */
export class UIKPowerMeterItemParams {
  constructor(
    public eligibleBets: readonly number[],
    public skipUltraBet: boolean,
    public skipIneligible: boolean,
    public useSectors = false,
    public useUserBets = true,
  ) {}
}

/** Shows how close the player's bet is to the highest of the eligible bets. Modules override `OnProgressChanged`. */
export class UIKPowerMeterItem extends CSprite implements PowerMeterCalls {
  constructor(path: string, params: UIKPowerMeterItemParams) {
    super(new OwnProxy(engine.JsUIKPowerMeterItem(path, ...valuesOf(params))));
  }

  /** Called by the engine when the meter's progress changes. */
  OnProgressChanged(
    _sector: number,
    _percent: number,
    _totalSectors: number,
    _eligible: boolean,
    _isMaxBet: boolean,
    _currentBet: number,
    _currentBetIndex: number,
  ) {}

  UpdateParams(params: UIKPowerMeterItemParams) {
    engine.JsPowerMeeterItem_UpdateParams(this.engineHandle, ...valuesOf(params));
  }

  GetInfoLabel(): CBMFontLabel | null {
    return wrap(CBMFontLabel, engine.JsPowerMeeterItem_GetInfoLabel(this.engineHandle));
  }

  GetPlayer(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsPowerMeeterItem_GetPlayer(this.engineHandle));
  }

  SetUseCustomArt() {
    engine.JsPowerMeeterItem_SetUseCustomArt(this.engineHandle);
  }

  /** Lets an attribute of a collectible feature decide which bets are eligible. */
  SetCollectibleFeatureEligibleAttribute(feature: CNode, attributeId: number, attributeName: string) {
    return engine.JsKivUserInterface_SetCollectibleFeatureEligibleAttribute(
      this.engineHandle,
      handleOf(feature),
      attributeId,
      attributeName,
    );
  }

  SetActiveItemIndex(index: number) {
    engine.JsPowerMeeterItem_SetActiveItemIndex(this.engineHandle, index);
  }

  GetTotalItems(): number {
    return engine.JsPowerMeeterItem_GetTotalItems(this.engineHandle);
  }

  SetMaxOutState(isMaxOut: boolean) {
    engine.JsPowerMeeterItem_SetMaxOutState(this.engineHandle, isMaxOut);
  }
}

function valuesOf(params: UIKPowerMeterItemParams) {
  const { eligibleBets, skipUltraBet, skipIneligible, useSectors, useUserBets } = params;
  return [eligibleBets, skipUltraBet, skipIneligible, useSectors, useUserBets] as const;
}
