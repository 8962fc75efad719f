import type { MiniSettingsOperations } from "#engine/miniSettings";
import { Environment } from "../environment/Environment";
import { PlayerAccount } from "../player/PlayerAccount";
import { SlotMachines } from "../slot/SlotMachines";
import type { World } from "../World";
import { MainScreen } from "./MainScreen";

export function miniSettingsOperations(world: World): MiniSettingsOperations {
  const environment = world.get(Environment);
  const player = world.get(PlayerAccount);
  const screen = world.get(MainScreen);
  const opens = (page: string) => () => {
    environment.opened.push(page);
  };

  return {
    IsFullscreenMode: () => environment.isFullScreen,

    JsMiniSettings_OnSound: (isOn) => {
      player.hasSound = isOn;
      player.hasMusic = isOn;
    },
    JsMiniSettings_OnFullScreen: (isOn) => world.later(() => environment.setFullScreen(isOn)),
    JsMiniSettings_OnKivBonus: (isOn) => {
      const profile = { ...JSON.parse(player.domain("user_profile")), dtcToggleEnabled: isOn };
      world.later(() => player.receiveDomain("user_profile", JSON.stringify(profile)));
    },

    JsMiniSettings_OnKivBonusInfo: opens("bonus info"),
    JsMiniSettings_OnInbox: opens("inbox"),
    JsMiniSettings_OnSettings: opens("settings"),
    JsMiniSettings_OnBuy: opens("cashier"),
    JsMiniSettings_OnContactUs: opens("support"),
    JsMiniSettings_OnFanPage: opens("fan page"),
    JsMiniSettings_OnAbout: opens("about"),
    JsMiniSettings_OnConnect: opens("accounts"),
    JsMiniSettings_OnPYMTSettingsPage: opens("payment settings"),
    JsMiniSettings_OnOpenPaytable: opens("pay table"),
    JsMiniSettings_AvailablePaytable: () => Boolean(world.get(SlotMachines).game?.payTable),

    JsMiniSettings_NewChatMessage: () => {
      if (screen.topPanel) screen.topPanel.menu.hasNewMessage = true;
    },
    JsMiniSettings_OnCounterRefreshRequired: () => screen.topPanel?.menu.refreshCounter(),
  };
}
