import type { MiniSettingsOperations } from "#engine/miniSettings";
import { openStore } from "../commerce/openStore";
import { Environment } from "../environment/Environment";
import { FeatureReceivers } from "../features/FeatureReceivers";
import { PlayerAccount } from "../player/PlayerAccount";
import { SlotMachines } from "../slot/SlotMachines";
import type { World } from "../World";
import { MainScreen } from "./MainScreen";

/** The message that opens the client's inbox. */
const OPEN = { command: 0 };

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
    JsMiniSettings_OnInbox: () => {
      if (!world.get(FeatureReceivers).send("Inbox", OPEN)) environment.opened.push("inbox");
    },
    JsMiniSettings_OnSettings: opens("settings"),
    JsMiniSettings_OnBuy: () => openStore(world),
    JsMiniSettings_OnContactUs: opens("support"),
    JsMiniSettings_OnFanPage: opens("fan page"),
    JsMiniSettings_OnAbout: opens("about"),
    JsMiniSettings_OnConnect: opens("accounts"),
    JsMiniSettings_OnPYMTSettingsPage: opens("payment settings"),
    JsMiniSettings_OnOpenPaytable: () => world.get(SlotMachines).game?.panel?.openPayTable(),
    JsMiniSettings_AvailablePaytable: () => Boolean(world.get(SlotMachines).game?.payTable),

    JsMiniSettings_OnCounterRefreshRequired: () => screen.topPanel?.menu.refreshCounter(),

    // The menu button has no sign for new messages here.
    JsMiniSettings_NewChatMessage: () => {},
  };
}
