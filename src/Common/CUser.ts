import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { guardedJsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";
import { CLoginProcess } from "#JsLoginProcess";

let user: CUser | undefined;

/** One step of the bet ladder; `tb_UltraBet` is one of the kinds. */
export class CUserBet {
  constructor(
    readonly m_bet: number,
    readonly m_type: number,
  ) {}
}

/** The bonus that the player collects by the hour. */
export interface HourlyBonusStatus {
  extraPercent?: number;
  /** In server time. */
  turbo_end_time?: number;
}

/** The signed-in player. The engine owns all of it; nothing is kept here. */
export class CUser extends CSprite {
  static Get(): CUser {
    user ??= new CUser(new CProxy(engine.JsUserGet()));
    return user;
  }

  // Balance

  GetBalance(): number {
    return engine.JsUserGetBalance(this.handle);
  }

  SetBalance(balance: number) {
    engine.JsUserSetBalance(this.handle, balance);
  }

  AddBalance(amount: number, source = engine.User.eBalanceSource.eUnknownSource) {
    engine.JsUserAddBalance(this.handle, amount, source);
  }

  /** What the server says that the player has; `SetBalance` changes what he sees. */
  SetServerBalance(value: number) {
    engine.JsUserSetServerBalance(this.handle, value);
  }

  /** Always empty, as the next one; game modules still ask. */
  GetBuyCoinsInfo(): object {
    return {};
  }

  GetHappyHourInfo(): object {
    return {};
  }

  // Bets

  GetBets(): CUserBet[] {
    const numbers = engine.JsUserGetBets(this.handle);
    const bets: CUserBet[] = [];
    for (let at = 0; at + 1 < numbers.length; at += 2) {
      bets.push(new CUserBet(numbers[at]!, Math.floor(numbers[at + 1]!)));
    }
    return bets;
  }

  GetDefaultBet(): number {
    return engine.JsUserGetDefaultBet(this.handle);
  }

  GetInGameMaxBet(): number {
    return engine.JsUserGetInGameMaxBet(this.handle);
  }

  GetGeneralMaxBet(): number {
    return engine.JsUser_GetGeneralMaxBet(this.handle);
  }

  SetLastBet(lastBet: number) {
    engine.JsUserSetLastBet(this.handle, lastBet);
  }

  // Level, experience and boosters

  GetLevel(): number {
    return engine.JsUserGetLevel(this.handle);
  }

  GetExp(): number {
    return engine.JsUserGetExp(this.handle);
  }

  FindNearestXpPromotionAfterTime(): number {
    return engine.JsUser_FindNearestXpPromotionAfterTime(this.handle);
  }

  /** The running boosts of the experience. */
  GetXpPromoBoostInfo(): { endTime?: number }[] | null {
    return JSON.parse(engine.JsUser_GetXpPromoBoostInfo(this.handle));
  }

  SetXpPromotionBoostInfo(boostInfo?: unknown) {
    engine.JsUser_SetXpPromotionBoostInfo(this.handle, boostInfo == null ? "" : JSON.stringify(boostInfo));
  }

  GetStatusHourlyBonus(): HourlyBonusStatus | null {
    return JSON.parse(engine.JsUser_GetStatusHourlyBonus(this.handle));
  }

  ReceiveLobbyBoosters(boosters: unknown) {
    engine.JsUser_ReceiveLobbyBoosters(this.handle, JSON.stringify(boosters));
  }

  ResetBoosterLevelUpReward() {
    engine.JsUser_ResetBoosterLevelUpReward(this.handle);
  }

  /** Without effect; game modules still call it. */
  ResetBoosterRefillTime() {}

  // Settings

  GetIsSound(): boolean {
    return engine.JsUserGetIsSound(this.handle);
  }

  GetIsMusic(): boolean {
    return engine.JsUserGetIsMusic(this.handle);
  }

  GetIsAnimations(): boolean {
    return engine.JsUserGetIsAnimations(this.handle);
  }

  SetIsSoundAndMusic(value: boolean) {
    engine.JsUserSetIsSoundAndMusic(this.handle, value);
  }

  // Identity

  GetUid(): string {
    return engine.JsUser_GetUid(this.handle);
  }

  GetPrevUid(): string {
    return engine.JsUser_GetPrevUid(this.handle);
  }

  SetPrevUid(value: string) {
    engine.JsUser_SetPrevUid(this.handle, value);
  }

  GetSessionToken(): string {
    return engine.JsUser_GetSessionToken(this.handle);
  }

  GetKezSessionToken(): string {
    return engine.JsUser_GetKezSessionToken(this.handle);
  }

  GetAccessToken(): string {
    return engine.JsUser_GetAccessToken(this.handle);
  }

  IsSessionValid(): boolean {
    return engine.JsUser_IsSessionValid(this.handle);
  }

  UserIsGuest(): boolean {
    return engine.JsUserIsGuest(this.handle);
  }

  UserAppleIsGuest(): boolean {
    return engine.JsUserAppleIsGuest(this.handle);
  }

  GetIsUserVip(): boolean {
    return engine.JsUser_GetIsUserVip(this.handle);
  }

  GetIsFacebook(): boolean {
    return engine.JsUser_GetIsFacebook(this.handle);
  }

  GetIsLimitedLogin(): boolean {
    return engine.JsUser_GetIsLimitedLogin(this.handle);
  }

  GetFacebookId(): string {
    return engine.JsUser_GetFacebookId(this.handle);
  }

  GetFacebookName(): string {
    return engine.JsUser_GetFacebookName(this.handle);
  }

  GetFacebookFirstName(): string {
    return engine.JsUser_GetFacebookFirstName(this.handle);
  }

  GetFacebookAwardAmount(): number {
    return engine.JsUser_GetFacebookAwardAmount(this.handle);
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
    engine.JsUser_SetCurrEngineId(this.handle, value);
  }

  SetCurrGameName(value: string) {
    engine.JsUser_SetCurrGameName(this.handle, value);
  }

  SetIsVerticalGame(value: boolean) {
    engine.JsUser_SetIsVerticalGame(this.handle, value);
  }

  // Documents by domain

  GetDomainData(domainName: string): any {
    try {
      return JSON.parse(engine.JsUser_GetDomainData(this.handle, domainName));
    } catch (error) {
      engine.LOG(`Error parsing in CUser.GetDomainData: ${failureText(error)}`);
      return null;
    }
  }

  /** Tells of new data for as long as `node` lives. A failure of the callback ends here too. */
  AddDomainOnDataChangeHandler(domainName: string, node: CNode, callback: (data: any) => void) {
    const handler = guardedJsonCallback("CUser.AddDomainOnDataChangeHandler", callback);
    engine.JsUser_AddDomainOnDataChangeHandler(this.handle, domainName, node.handle, handler);
  }

  /** Signs the player in anew, as after a social account was connected. */
  CreateLoginProcess(
    node: CNode | null = null,
    callback: (() => void) | null = null,
    fromLogout = false,
  ): CLoginProcess | undefined {
    const process = engine.JsUser_CreateLoginProcess(this.handle, handleOrNull(node), callback, fromLogout);
    return wrap(CLoginProcess, process) ?? undefined;
  }
}
