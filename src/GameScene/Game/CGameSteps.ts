import type { CBaseSound } from "#CorvelFramework/CBaseSound";
import type { CNode } from "#CorvelFramework/CNode";
import type { CSprite } from "#CorvelFramework/CSprite";
import { handleOrNull } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import type { CBonusGame } from "#GameScene/Game/Bonus/CBonusGame";
import { CGameSkins } from "#GameScene/Game/CGameSkins";
import type { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";
import type { CPopUp } from "#PopUp/CPopUp";

/**
 * The steps that the engine offers to the game. Here each one does nothing or hands the step back to the engine. A game
 * class overrides what it changes: it adds to a step around the call of the base, or declines it by leaving that out.
 */
export class CGameSteps extends CGameSkins {
  /** Whether the machine is laid out vertically; a game class sets it. */
  m_isVertical = false;

  // Loading

  /** The skin exists: the game adds its own parts to it. */
  InitSkin() {}

  /** The game puts its own parts of the skin in their places. */
  InitCustomSkinPos() {}

  /** The game's own set-up. Feature data, skin and control panel exist by now. */
  InitCustom() {
    engine.JsGameInitCustom(this.engineHandle);
  }

  InitParse(_gameInfo: any): boolean {
    return false;
  }

  InitReels(reels: any) {
    engine.JsGameInitReels(this.engineHandle, JSON.stringify(reels));
  }

  InitPots(_pots: any) {}

  InitJackpots(_value: any) {}

  /** Feature data by the names of their protocols. */
  InitFeatures(_value: any) {}

  InitAdditionalGameData(_value: any) {}

  /** The game information changes; it comes as text. A record that is returned goes back to the engine. */
  ChangeGameInfo(_gameInfoString: string): object | null {
    return null;
  }

  /** The game's feature record for the engine. */
  GetFeatures(): object | null {
    return null;
  }

  CheckForLoadingBonus(): boolean {
    return engine.JsGameCheckForLoadingBonus(this.engineHandle);
  }

  /** Whether a scale keeps the proportions; a game may answer the scale to take in its place. */
  IsProportionalScale(vec: readonly number[]): boolean | readonly number[] {
    return engine.JsGameIsProportionalScale(this.engineHandle, vec);
  }

  IsVertical(): boolean {
    return this.m_isVertical;
  }

  GetResizeRollsXml(): string {
    return "default";
  }

  /** How far the game's own downloads are; 1 is complete. */
  GetDependencyResolutionProgress(): number {
    return 1;
  }

  /** The game makes its own render textures anew. */
  RecreateFBO() {}

  PlayWelcomeSound() {}

  EndLoad(isShowLines: boolean) {
    engine.JsGameEndLoad(this.engineHandle, isShowLines);
  }

  /** The machine accepts play. */
  GameIsReady() {
    engine.JsGameGameIsReady(this.engineHandle);
  }

  // Spin

  SpinStart() {
    engine.LOG("JS SpinStart");
    engine.JsGameSpinStart(this.engineHandle);
  }

  SpinPass() {}

  /** The player has chosen a bet, with the bet buttons or elsewhere. */
  SetCustomBet(bet: number) {
    engine.JsGameSetCustomBet(this.engineHandle, bet, false);
  }

  /** The game reads its own data from the result. */
  ParseSpin(_gameInfo: any) {}

  ParseWins(wins: any) {
    engine.JsGameParseWins(this.engineHandle, JSON.stringify(wins));
  }

  ParseReels(reels: any) {
    engine.JsGameParseReels(this.engineHandle, JSON.stringify(reels));
  }

  /** The balance to show after a spin: a game lowers it by what reaches the balance later. */
  OnSpinCompleted(balance: number): number {
    return balance;
  }

  /** Whether the spin counts against the remaining auto-spins. */
  IsAutoSpinsDecrementAllowed(): boolean {
    return true;
  }

  ParseLevelUp(json_value: any) {
    engine.JsGameParseLevelUp(this.engineHandle, JSON.stringify(json_value));
  }

  OnReceiveGetBetsLevelUp() {
    engine.JsGame_OnReceiveGetBetsLevelUp(this.engineHandle);
  }

  ParseChallenges(_challenges: any) {}

  /** The game reads its own items from the answer to a purchase. */
  ParsePurchaseResponse(_response: any) {}

  // Reels and symbols

  /** A reel begins to stop; with the next step it stands. */
  StartStopRoll(_rollIndex: number) {}

  EndStopRoll(_rollIndex: number): boolean {
    return true;
  }

  /** The symbols that a reel shows when it stops. */
  FindStopCombination(elements: number[], indexRol: number, endElement: CGameElement | null): number[] {
    return this.BaseFindStopCombination(elements, indexRol, endElement);
  }

  BaseFindStopCombination(elements: number[], indexRol: number, endElement: CGameElement | null): number[] {
    return engine.JsGameFindStopCombination(this.engineHandle, elements, indexRol, handleOrNull(endElement));
  }

  /** The game adjusts the show of a reel that may complete a bonus. */
  SlotFireFix(_rollIndex = -1) {}

  /** The game prepares its own symbols for the result. */
  PrepareCustom() {}

  FinishPrepareElements() {
    engine.JsGameFinishPrepareElements(this.engineHandle);
  }

  /** With true, and a feature that is active on the reels, the game says which symbol takes the place of each. */
  UseFeatureActivatedForGetCopy(): boolean {
    return false;
  }

  FeatureActivatedEmpty(): boolean {
    return true;
  }

  FixIdForActivatedFeature(_indexRoll: number, _id: number): number {
    return _id;
  }

  // Wins and sounds

  GetWinSoundSpin(): CBaseSound | null {
    return this.GetSpin().GetWinSound();
  }

  CheckPlayBonusWinSound(): boolean {
    return true;
  }

  IsMuteBgMusicDuringExtraFreespin(): boolean {
    return true;
  }

  // Popups after a spin: the first of these steps lets them come, each `CheckShow...` offers one kind

  StartShowPopups() {
    engine.JsGameStartShowPopups(this.engineHandle);
  }

  CheckShowCustomActions() {
    engine.JsGameCheckShowCustomActions(this.engineHandle);
  }

  CheckShow123Popup() {
    engine.JsGameCheckShow123Popup(this.engineHandle);
  }

  CheckShowBigWinPopup() {
    engine.JsGameCheckShowBigWinPopup(this.engineHandle);
  }

  CheckShowVarnoJackpotPopup() {
    engine.JsGameCheckShowVarnoJackpotPopup(this.engineHandle);
  }

  CheckShowCollectingFeaturePopup() {
    engine.JsGameCheckShowCollectingFeaturePopup(this.engineHandle);
  }

  CheckShowFreeSpinPopup() {
    engine.JsGameCheckShowFreeSpinPopup(this.engineHandle);
  }

  CheckShowBonusPopup() {
    engine.JsGameCheckShowBonusPopup(this.engineHandle);
  }

  CheckShowZQCelebration() {
    engine.JsGameCheckShowZQCelebration(this.engineHandle);
  }

  CheckShowSarrowinChest() {
    engine.JsGameCheckShowSarrowinChest(this.engineHandle);
  }

  CheckShow5ofAKindPopup() {
    engine.JsGameCheckShow5ofAKindPopup(this.engineHandle);
  }

  CheckShowClickMeFeature() {
    engine.JsGameCheckShowClickMeFeature(this.engineHandle);
  }

  CheckShowRetriggerPopup() {
    engine.JsGameCheckShowRetriggerPopup(this.engineHandle);
  }

  EndShowPopups() {
    engine.JsGameEndShowPopups(this.engineHandle);
  }

  /** Shown when the player leaves the game. `origin` is one of `eComeBackToLobby`. */
  CreatePopUpLeaveGame(_origin: number): CPopUp | null {
    return null;
  }

  CreatePopUpFreeSpinEnd(): CPopUp | null {
    return null;
  }

  CreatePopUpExtraFreespin(): CPopUp | null {
    return null;
  }

  /** Shown when free spins have been won. */
  CreatePopUpBonusFreespin(): CPopUp | null {
    return null;
  }

  // Free spins and bonus games

  StartFreespin() {}

  EndFreeSpin(isCheckFreeSpinsAfterClose: boolean) {
    engine.JsGameEndFreeSpin(this.engineHandle, isCheckFreeSpinsAfterClose);
  }

  RestoreFreeSpins(json: any) {
    engine.JsGameRestoreFreeSpins(this.engineHandle, JSON.stringify(json));
  }

  RestoreBonus(response: any) {
    engine.JsGameRestoreBonus(this.engineHandle, JSON.stringify(response));
  }

  ParseBonus(response: any) {
    engine.JsGameParseBonus(this.engineHandle, JSON.stringify(response));
  }

  BonusGameRestore(json: any) {
    engine.JsGameBonusGameRestore(this.engineHandle, JSON.stringify(json));
  }

  CreateBonusGame(): CBonusGame | null {
    return null;
  }

  // Skins

  /** The skin switches to the one of free spins, or back. */
  ChangingSkin(_isFreSpin: boolean) {
    engine.JsGameChangingSkin(this.engineHandle, _isFreSpin);
  }

  SmoothChangeSkinFBO(layerFade: CSprite, layerAttach: CNode) {
    engine.JsGameSmoothChangeSkinFBO(this.engineHandle, layerFade.engineHandle, layerAttach.engineHandle);
  }

  /** Whether a layer of the skin is drawn into the skin's texture. */
  CheckAddLayerToFBO(_layerName: string): boolean {
    return true;
  }
}
