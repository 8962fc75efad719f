import type { UserOperations } from "#engine/user";
import { alive, type EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { LoginProcess } from "./LoginProcess";
import { PlayerAccount } from "./PlayerAccount";
import { SignIn } from "./SignIn";

export function userOperations(world: World): UserOperations {
  const player = world.get(PlayerAccount);
  const signIn = world.get(SignIn);
  const User: UserOperations["User"] = {
    eBalanceSource: { eUnknownSource: 0, ePayment: 1 },
    eKezSocialLoginType: { eFacebook: 1, eLumbrix: 2 },
  };

  return {
    User,
    tb_UltraBet: 2,

    JsUserGet: () => player,

    JsUserGetBalance: () => player.balance,
    JsUserSetBalance: (_user, balance) => {
      player.balance = balance;
    },
    JsUserAddBalance: (_user, amount) => player.addCoins(amount),
    JsUserSetServerBalance: (_user, value) => {
      player.toldBalance = value;
    },

    JsUserGetBets: () => player.bets.flat(),
    JsUserGetDefaultBet: () => player.defaultBet,
    JsUserGetInGameMaxBet: () => player.maxBet,
    JsUser_GetGeneralMaxBet: () => player.maxBet,

    JsUserGetLevel: () => player.level,
    JsUserGetExp: () => player.experience,
    JsUser_FindNearestXpPromotionAfterTime: () => 0,
    JsUser_GetXpPromoBoostInfo: () => JSON.stringify(player.xpBoosts),
    JsUser_SetXpPromotionBoostInfo: (_user, text) => player.setXpBoosts(text),
    JsUser_GetStatusHourlyBonus: () => JSON.stringify(player.hourlyBonus),
    JsUser_ReceiveLobbyBoosters: (_user, text) => {
      player.lobbyBoosters = JSON.parse(text);
    },
    JsUser_ResetBoosterLevelUpReward: () => {},

    JsUserGetIsSound: () => player.hasSound,
    JsUserGetIsMusic: () => player.hasMusic,
    JsUserGetIsAnimations: () => true,
    JsUserSetIsSoundAndMusic: (_user, value) => {
      player.hasSound = value;
      player.hasMusic = value;
    },

    JsUser_GetUid: () => player.uid,
    JsUser_GetPrevUid: () => player.previousUid,
    JsUser_SetPrevUid: (_user, value) => {
      player.previousUid = value;
    },
    JsUser_GetSessionToken: () => player.sessionToken,
    JsUser_GetKezSessionToken: () => player.kezSessionToken,
    JsUser_GetAccessToken: () => player.accessToken,
    JsUser_IsSessionValid: () => player.isSessionValid,
    JsUserIsGuest: () => !player.socialLogins.length && !signIn.isAppleConnected,
    JsUserAppleIsGuest: () => !signIn.isAppleConnected,
    JsUser_GetIsUserVip: () => player.isVip,
    JsUser_GetIsFacebook: () => player.socialLogins.includes("eFacebook"),
    JsUser_GetIsLimitedLogin: () => player.isLimitedLogin,
    JsUser_GetFacebookId: () => (player.socialLogins.includes("eFacebook") ? `fb${player.uid}` : ""),
    JsUser_GetFacebookName: () => player.facebookName,
    JsUser_GetFacebookFirstName: () => player.facebookName.split(" ")[0]!,
    JsUser_GetFacebookAwardAmount: () => 100_000,
    JsUser_GetActiveSocialCredentials: () => player.socialLogins.map((login) => User.eKezSocialLoginType[login]),
    JsUser_GetAccountMergeOccured: () => player.wasMerged,

    // A real engine reports these to its servers; nobody here needs them.
    JsUser_SetCurrEngineId: () => {},
    JsUser_SetCurrGameName: () => {},
    JsUser_SetIsVerticalGame: () => {},
    JsUserSetLastBet: () => {},

    JsUser_GetDomainData: (_user, domainName) => player.domain(domainName),
    JsUser_AddDomainOnDataChangeHandler: (_user, domainName, listener: EngineObject, callback) =>
      player.domainHandlers(domainName).add(listener, callback),

    JsUser_CreateLoginProcess: (_user, listener: EngineObject | null, callback) => {
      const login = new LoginProcess(world);
      player.login = login;
      if (callback) login.onFinished.add(listener, callback);
      login.authenticate();
      return login;
    },
    JsLoginProcess_Get: () => alive(player.login),
    JsLoginProcess_RequestExecAuth: (process: LoginProcess) => process.authenticate(),

    JsAutoCollect_Get: () => alive(player.autoCollect),
  };
}
