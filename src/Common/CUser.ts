import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf, handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { guardedJsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";
import { CLoginProcess } from "#JsLoginProcess";

/** A bet that the player can choose; `m_type` is its kind, such as `tb_UltraBet`. */
export class CUserBet {
  constructor(
    readonly m_bet: number,
    readonly m_type: number,
  ) {}
}

/** The bonus that the player collects by the hour. */
export interface HourlyBonusStatus {
  extraPercent?: number;
  /** In seconds of server time. */
  turbo_end_time?: number;
}

/** The signed-in player. The engine owns all of it; nothing is kept here. */
export class CUser extends CSprite {
  static Get(): CUser {
    return keptUntilDeleted("user", CUser, () => new CUser(new CProxy(engine.JsUserGet())));
  }

  // Balance

  GetBalance(): number {
    return engine.JsUserGetBalance(this.engineHandle);
  }

  SetBalance(balance: number) {
    engine.JsUserSetBalance(this.engineHandle, balance);
  }

  AddBalance(amount: number, source = engine.User.eBalanceSource.eUnknownSource) {
    engine.JsUserAddBalance(this.engineHandle, amount, source);
  }

  /** Sets the balance that the servers have counted; `SetBalance` changes the shown one. */
  SetServerBalance(value: number) {
    engine.JsUserSetServerBalance(this.engineHandle, value);
  }

  /** Always empty, as `GetHappyHourInfo` is; game modules still ask. */
  GetBuyCoinsInfo(): object {
    return {};
  }

  GetHappyHourInfo(): object {
    return {};
  }

  // Bets

  GetBets(): CUserBet[] {
    const numbers = engine.JsUserGetBets(this.engineHandle);
    const bets: CUserBet[] = [];
    for (let at = 0; at + 1 < numbers.length; at += 2) {
      bets.push(new CUserBet(numbers[at]!, Math.floor(numbers[at + 1]!)));
    }
    return bets;
  }

  GetDefaultBet(): number {
    return engine.JsUserGetDefaultBet(this.engineHandle);
  }

  GetInGameMaxBet(): number {
    return engine.JsUserGetInGameMaxBet(this.engineHandle);
  }

  GetGeneralMaxBet(): number {
    return engine.JsUser_GetGeneralMaxBet(this.engineHandle);
  }

  SetLastBet(lastBet: number) {
    engine.JsUserSetLastBet(this.engineHandle, lastBet);
  }

  // Level, experience and boosters

  GetLevel(): number {
    return engine.JsUserGetLevel(this.engineHandle);
  }

  GetExp(): number {
    return engine.JsUserGetExp(this.engineHandle);
  }

  FindNearestXpPromotionAfterTime(): number {
    return engine.JsUser_FindNearestXpPromotionAfterTime(this.engineHandle);
  }

  /** The running boosters of experience points. */
  GetXpPromoBoostInfo(): { endTime?: number }[] | null {
    return JSON.parse(engine.JsUser_GetXpPromoBoostInfo(this.engineHandle));
  }

  SetXpPromotionBoostInfo(boostInfo?: unknown) {
    engine.JsUser_SetXpPromotionBoostInfo(this.engineHandle, boostInfo == null ? "" : JSON.stringify(boostInfo));
  }

  GetStatusHourlyBonus(): HourlyBonusStatus | null {
    return JSON.parse(engine.JsUser_GetStatusHourlyBonus(this.engineHandle));
  }

  ReceiveLobbyBoosters(boosters: unknown) {
    engine.JsUser_ReceiveLobbyBoosters(this.engineHandle, JSON.stringify(boosters));
  }

  ResetBoosterLevelUpReward() {
    engine.JsUser_ResetBoosterLevelUpReward(this.engineHandle);
  }

  /** Without effect; game modules still call it. */
  ResetBoosterRefillTime() {}

  // Settings

  GetIsSound(): boolean {
    return engine.JsUserGetIsSound(this.engineHandle);
  }

  GetIsMusic(): boolean {
    return engine.JsUserGetIsMusic(this.engineHandle);
  }

  GetIsAnimations(): boolean {
    return engine.JsUserGetIsAnimations(this.engineHandle);
  }

  SetIsSoundAndMusic(value: boolean) {
    engine.JsUserSetIsSoundAndMusic(this.engineHandle, value);
  }

  // Identity

  GetUid(): string {
    return engine.JsUser_GetUid(this.engineHandle);
  }

  GetPrevUid(): string {
    return engine.JsUser_GetPrevUid(this.engineHandle);
  }

  SetPrevUid(value: string) {
    engine.JsUser_SetPrevUid(this.engineHandle, value);
  }

  GetSessionToken(): string {
    return engine.JsUser_GetSessionToken(this.engineHandle);
  }

  GetKezSessionToken(): string {
    return engine.JsUser_GetKezSessionToken(this.engineHandle);
  }

  GetAccessToken(): string {
    return engine.JsUser_GetAccessToken(this.engineHandle);
  }

  IsSessionValid(): boolean {
    return engine.JsUser_IsSessionValid(this.engineHandle);
  }

  UserIsGuest(): boolean {
    return engine.JsUserIsGuest(this.engineHandle);
  }

  UserAppleIsGuest(): boolean {
    return engine.JsUserAppleIsGuest(this.engineHandle);
  }

  GetIsUserVip(): boolean {
    return engine.JsUser_GetIsUserVip(this.engineHandle);
  }

  GetIsFacebook(): boolean {
    return engine.JsUser_GetIsFacebook(this.engineHandle);
  }

  GetIsLimitedLogin(): boolean {
    return engine.JsUser_GetIsLimitedLogin(this.engineHandle);
  }

  GetFacebookId(): string {
    return engine.JsUser_GetFacebookId(this.engineHandle);
  }

  GetFacebookName(): string {
    return engine.JsUser_GetFacebookName(this.engineHandle);
  }

  GetFacebookFirstName(): string {
    return engine.JsUser_GetFacebookFirstName(this.engineHandle);
  }

  GetFacebookAwardAmount(): number {
    return engine.JsUser_GetFacebookAwardAmount(this.engineHandle);
  }

  /** The social accounts that the player is signed in with, as values of `User.eKezSocialLoginType`. */
  static GetActiveSocialCredentials(): number[] {
    return engine.JsUser_GetActiveSocialCredentials();
  }

  static GetAccountMergeOccured(): boolean {
    return engine.JsUser_GetAccountMergeOccured();
  }

  // The running game

  SetCurrEngineId(value: number) {
    engine.JsUser_SetCurrEngineId(this.engineHandle, value);
  }

  SetCurrGameName(value: string) {
    engine.JsUser_SetCurrGameName(this.engineHandle, value);
  }

  SetIsVerticalGame(value: boolean) {
    engine.JsUser_SetIsVerticalGame(this.engineHandle, value);
  }

  // The player's data by domain

  GetDomainData(domainName: string): any {
    try {
      return JSON.parse(engine.JsUser_GetDomainData(this.engineHandle, domainName));
    } catch (error) {
      engine.LOG(`Error parsing in CUser.GetDomainData: ${failureText(error)}`);
      return null;
    }
  }

  /** Calls back with new data as long as `node` lives. When the callback throws, the log has a line. */
  AddDomainOnDataChangeHandler(domainName: string, node: CNode, callback: (data: any) => void) {
    const handler = guardedJsonCallback("CUser.AddDomainOnDataChangeHandler", callback);
    engine.JsUser_AddDomainOnDataChangeHandler(this.engineHandle, domainName, handleOf(node), handler);
  }

  /** Signs the player in anew, as after a social account was connected. */
  CreateLoginProcess(
    node: CNode | null = null,
    callback: (() => void) | null = null,
    fromLogout = false,
  ): CLoginProcess | undefined {
    const process = engine.JsUser_CreateLoginProcess(this.engineHandle, handleOrNull(node), callback, fromLogout);
    return wrap(CLoginProcess, process) ?? undefined;
  }
}
