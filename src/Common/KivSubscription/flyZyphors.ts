import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { ShootingInBalanceBar } from "#Common/CoinShooting/ShootingInBalanceBar";
import { BalanceBarParams, ShootingFlyType, ShootingParams } from "#Common/CoinShooting/ShootingParams";
import { CURRENCY_ID_ZYPHOR } from "#Common/Purchases/CurrencyIds";
import { CurrencyManager } from "#Common/Purchases/CurrencyManager";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine, type Vector } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import type { CBottomPanel } from "#Lobby/CBottomPanel";
import { CLobby } from "#Lobby/CLobby";

const FOLDER = "Data/Graphics/Subscription/";

/**
 * Flies tokens of the subscription from a point of the screen into a balance bar: the one on top, or the token widget
 * of the lobby. The bar only shows them: the engine keeps the balance.
 */
export function flyZyphors(
  fromPoint: Vector,
  screenTop: boolean,
  fromValue: number,
  value: number,
  duration: number,
  callback: (() => void) | null,
) {
  const bar = new BalanceBarParams();
  bar.coinsToAdd = value;
  bar.wasRotatedFromPortrait = FeatureUtils.IsVerticalGameNotOnWeb();
  bar.customBalanceBarLabel = "num_tokens";
  const bottomPanel = screenTop ? null : CLobby.Get()?.GetBottomPanel();
  if (!bottomPanel || !aimAtWidget(bar, bottomPanel)) aimAtTop(bar, fromValue);

  const flight = new ShootingInBalanceBar(flightParams(duration));
  const root = CCasinoSceneManager.Get();
  root.AddChild(flight);
  flight.AddOnLastCoinFinishedHandler(root, () => {
    SAFE_DELETE_NODE(flight);
    callback?.();
  });
  flight.Play(fromPoint, bar);
}

function flightParams(duration: number): ShootingParams {
  const params = new ShootingParams();
  params.resourcePath = FOLDER;
  params.resourceName = "zyphor_shooting.xae";
  params.pyroName = "zyphor_trail.pyro";
  params.coinInterval = 0.1;
  params.duration = duration;
  params.addSoundOnPlay = true;
  params.soundPath = "zyphorbenefits_chips_collect.mp3";
  params.flyType = ShootingFlyType.Randomize;
  return params;
}

/** Aims at the bar on top, which counts from `fromValue`, or from the balance that the player has. */
function aimAtTop(bar: BalanceBarParams, fromValue: number) {
  bar.fromCoins = fromValue || CurrencyManager.GetBalanceWithId(CURRENCY_ID_ZYPHOR);
  bar.customBalanceBar = `${FOLDER}zyphor_update.xae`;
  bar.currencyID = CURRENCY_ID_ZYPHOR;
  CurrencyManager.DoBalanceUpdate(() => {}, null, CURRENCY_ID_ZYPHOR);
}

/** Aims at the token widget of the lobby. Returns false if the panel has no place for the widget. */
function aimAtWidget(bar: BalanceBarParams, bottomPanel: CBottomPanel): boolean {
  const isMobile = engine.OS !== engine.OS_EMSCRIPTEN || CCommon.UseMobileUi();
  const device = engine.IPhone ? "iphone" : "ipad";
  const panel = isMobile ? bottomPanel.GetBottomPanelPlayer() : bottomPanel.GetDeskBottomPanelPlayer();
  const place = panel.FirstLayer("ph_widget_left_2");
  if (!place) return false;
  bar.useBalanceBarTruePosition = true;
  bar.customBalanceBar = `${FOLDER}zyphor_widget_update_${isMobile ? device : "web"}.xae`;
  // The engine reads an empty point as the origin of the layer.
  [bar.customEndPointX, bar.customEndPointY] = place.GetGlobalFromLocalCoord([]);
  return true;
}
