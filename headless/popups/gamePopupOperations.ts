import type { GamePopupOperations } from "#engine/gamePopups";
import type { EngineAction } from "../actions/EngineAction";
import type { Player } from "../compositions/Player";
import { Environment } from "../environment/Environment";
import { alive, type EngineObject } from "../scene/EngineObject";
import { EngineSound } from "../sound/EngineSound";
import type { World } from "../World";
import type { EnginePopup } from "./EnginePopup";
import {
  BonusEndPopup,
  FreeSpinEndPopup,
  FreeSpinStartPopup,
  GamePopup,
  SharePopup,
  SpecialGamePopup,
} from "./GamePopup";

export function gamePopupOperations(world: World): GamePopupOperations {
  const load = (popup: GamePopup, path: string) => popup.load(path);
  const close = (popup: EnginePopup) => popup.close();
  const remove = (popup: EnginePopup) => popup.delete();
  const dismiss = (popup: EnginePopup) => popup.dismiss();

  return {
    JsPopUpGame: (type, isFadeInWindow) => setUp(new GamePopup(world), type, isFadeInWindow),
    JsPopUpGameOnClose: close,
    JsPopUpGameOnDelete: remove,
    JsPopUpGameOnSpace: dismiss,
    JsPopUpGameChangePopUpGeometry: (popup: GamePopup, scale, offset) => popup.geometry(scale, offset),
    JsPopUpGameLoadResource: load,
    JsPopUpGameGetResource: (popup: GamePopup) => popup.layout,
    JsPopUpGameSoundOpenPopUp: (popup: GamePopup, sound: EngineSound) => popup.setSoundFor("open", sound),
    JsPopUpGameSoundClosePopUp: (popup: GamePopup, sound: EngineSound) => popup.setSoundFor("close", sound),
    JsPopUpGameScaleBackForWeb: (popup: GamePopup, layerName) => popup.widenBack(layerName),

    eShareFeedType: { eSFT_winFreeSpins: 1 },
    JsFacebookShareOptionPopup: (type, isFadeInWindow, feed) =>
      setUp(Object.assign(new SharePopup(world), { feed }), type, isFadeInWindow),
    JsFacebookShareOptionPopupOnClose: close,
    JsFacebookShareOptionPopupLoadResource: load,
    JsFacebookShareOptionPopupGetShareResource: (popup: SharePopup) => alive(popup.shareLayout),
    JsFacebookShareOptionPopupDisableExplicitShare: (popup: SharePopup) => {
      popup.isOffered = false;
    },
    JsFacebookShareOptionPopupAddOrRemoveShareCheckbox: (popup: SharePopup, res: Player, _type, isShown) =>
      popup.offerShare(res, isShown),

    JsPopUpStartFreespin: (type, isFadeInWindow, startsAfterClose) =>
      setUp(Object.assign(new FreeSpinStartPopup(world), { startsAfterClose }), type, isFadeInWindow),
    JsPopUpStartFreespinStartPressed: (popup: FreeSpinStartPopup) => popup.start(),
    JsPopUpStartFreespinLoadResource: load,
    JsPopUpStartFreespinGet_autoSpinsActiveClose: (popup: FreeSpinStartPopup) => popup.closesInAutoSpin,
    JsPopUpStartFreespinSet_autoSpinsActiveClose: (popup: FreeSpinStartPopup, value) => {
      popup.closesInAutoSpin = value;
    },
    JsPopUpStartFreespinGet_startFreeSpinAfterClose: (popup: FreeSpinStartPopup) => popup.startsAfterClose,
    JsPopUpStartFreespinSet_startFreeSpinAfterClose: (popup: FreeSpinStartPopup, value) => {
      popup.startsAfterClose = value;
    },
    JsPopUpStartFreespinGet_timeToCloseAction: (popup: FreeSpinStartPopup) => alive(popup.closing),
    JsPopUpStartFreespinSet_timeToCloseAction: (popup: FreeSpinStartPopup, action: EngineAction | null) => {
      popup.closing = action;
    },

    JsPopUpEndFreespin: (type, isFadeInWindow) => setUp(new FreeSpinEndPopup(world), type, isFadeInWindow),
    JsPopUpEndFreespinEndPressed: dismiss,
    JsPopUpEndFreespinLoadResource: load,
    JsPopUpEndFreespinOnClose: close,
    JsPopUpEndFreespinShouldAddShareCheckbox: (popup: FreeSpinEndPopup) => popup.isShareWanted,

    JsPopUpExtraFreespin: (type, isFadeInWindow) => setUp(new GamePopup(world), type, isFadeInWindow),
    JsPopUpExtraFreespinAddRetriggerSound: (popup: GamePopup) => {
      const file = world.get(Environment).fullPath("Sound/retrigger.mp3");
      popup.setSoundFor("open", Object.assign(new EngineSound(world), { file }));
    },
    JsPopUpExtraFreespinClose: close,

    JsPopUpStartBonus: (type, isFadeInWindow) => setUp(new GamePopup(world), type, isFadeInWindow),
    JsPopUpStartBonusStartPressed: dismiss,
    JsPopUpStartBonusOnDelete: remove,

    JsPopUpEndBonus: (type, isFadeInWindow, feed) =>
      setUp(Object.assign(new BonusEndPopup(world), { feed }), type, isFadeInWindow),
    JsPopUpEndBonusCollectPressed: dismiss,
    JsPopUpEndBonusSetTotalWin: (popup: BonusEndPopup, totalWin) => popup.showWin(totalWin),
    JsPopUpEndBonusOnDelete: remove,

    JsPopUpGameSpecial: (type, isFadeInWindow) => setUp(new SpecialGamePopup(world), type, isFadeInWindow),
    JsPopUpGameSpecialSetOnBackHandler: (popup: SpecialGamePopup, listener: EngineObject, callback) =>
      popup.onBack.add(listener, callback),
  };
}

function setUp<T extends GamePopup>(popup: T, animation = popup.animation, isFadeInWindow = true): T {
  popup.animation = animation;
  if (!isFadeInWindow) popup.fadeOpacity = 0;
  return popup;
}
