/*
 * Builds the complete `Engine` object for one world by merging the records that the groups of
 * operations return. Each group is called once, in the order of the list, and nearly all get the
 * same world, through which they can reach common objects. The few that are called without it have
 * to work with their arguments alone. What a group looks up in its body, as `downloadOperations`
 * does with its `SinkableFiles`, is fetched from the world during this call, before the engine is
 * returned; what stands inside an operation is looked up when the client calls it.
 */
import type { Engine } from "#engine";
import { actionOperations } from "./actions/actionOperations";
import { logicActionOperations } from "./actions/logicActionOperations";
import { movementOperations } from "./actions/movementOperations";
import { gloomdexOperations } from "./album/gloomdexOperations";
import { vipChatOperations } from "./chat/vipChatOperations";
import { collectibleFeatureOperations } from "./collectibles/collectibleFeatureOperations";
import { collectibleOperations } from "./collectibles/collectibleOperations";
import { collectiblePopupOperations } from "./collectibles/collectiblePopupOperations";
import { metaItemOperations } from "./collectibles/metaItemOperations";
import { commerceOperations } from "./commerce/commerceOperations";
import { storefrontOperations } from "./commerce/storefrontOperations";
import { compositionItemOperations } from "./compositions/compositionItemOperations";
import { compositionLayerOperations } from "./compositions/compositionLayerOperations";
import { compositionPlayerOperations } from "./compositions/compositionPlayerOperations";
import { layoutBoxOperations } from "./compositions/layoutBoxOperations";
import { layoutOperations } from "./compositions/layoutOperations";
import { scrollingOperations } from "./compositions/scrollingOperations";
import { specialLayerOperations } from "./compositions/specialLayerOperations";
import { controlPanelOperations } from "./controlPanel/controlPanelOperations";
import { controlPanelWidgetOperations } from "./controlPanel/controlPanelWidgetOperations";
import { paytableOperations } from "./controlPanel/paytableOperations";
import { downloadOperations } from "./downloads/downloadOperations";
import { resourceStoreOperations } from "./downloads/resourceStoreOperations";
import { environmentOperations } from "./environment/environmentOperations";
import { eventConstants } from "./eventConstants";
import { deepLinkOperations } from "./features/deepLinkOperations";
import { featureMessageOperations } from "./features/featureMessageOperations";
import { featureOperations } from "./features/featureOperations";
import { featureServiceOperations } from "./features/featureServiceOperations";
import { featureUtilsOperations } from "./features/featureUtilsOperations";
import { featureWidgetOperations } from "./features/featureWidgetOperations";
import { marketingToolsOperations } from "./features/marketingToolsOperations";
import { microWidgetOperations } from "./features/microWidgetOperations";
import { miniGameIconOperations } from "./features/miniGameIconOperations";
import { tutorialOperations } from "./features/tutorialOperations";
import { fileOperations } from "./files/fileOperations";
import { flightOperations } from "./flights/flightOperations";
import { interfaceHostOperations } from "./interface/interfaceHostOperations";
import { uiCommandOperations } from "./interface/uiCommandOperations";
import { lobbyOperations } from "./lobby/lobbyOperations";
import { miniSettingsOperations } from "./lobby/miniSettingsOperations";
import { topPanelOperations } from "./lobby/topPanelOperations";
import { logOperations } from "./logOperations";
import { configurationOperations } from "./network/configurationOperations";
import { reconnectorOperations } from "./network/reconnectorOperations";
import { reportingOperations } from "./network/reportingOperations";
import { requestOperations } from "./network/requestOperations";
import { operationQueueOperations } from "./operationQueue/operationQueueOperations";
import { particleOperations } from "./particles/particleOperations";
import { loyaltyOperations } from "./player/loyaltyOperations";
import { playerMessageOperations } from "./player/playerMessageOperations";
import { signInOperations } from "./player/signInOperations";
import { subscriptionOperations } from "./player/subscriptionOperations";
import { userOperations } from "./player/userOperations";
import { dialogOperations } from "./popups/dialogOperations";
import { gamePopupOperations } from "./popups/gamePopupOperations";
import { popupOperations } from "./popups/popupOperations";
import { adsOperations } from "./promotions/adsOperations";
import { inAppOperations } from "./promotions/inAppOperations";
import { promotionObjectOperations } from "./promotions/promotionObjectOperations";
import { promotionOperations } from "./promotions/promotionOperations";
import { parseLayerOperations } from "./reels/parseLayerOperations";
import { payLineOperations } from "./reels/payLineOperations";
import { reelOperations } from "./reels/reelOperations";
import { symbolOperations } from "./reels/symbolOperations";
import { directorOperations } from "./scene/directorOperations";
import { loaderOperations } from "./scene/loaderOperations";
import { nodeOperations } from "./scene/nodeOperations";
import { scalingOperations } from "./scene/scalingOperations";
import { sceneManagerOperations } from "./scene/sceneManagerOperations";
import { specialSpriteOperations } from "./scene/specialSpriteOperations";
import { spriteOperations } from "./scene/spriteOperations";
import { typeTestOperations } from "./scene/typeTestOperations";
import { gameOperations } from "./slot/gameOperations";
import { gameSceneOperations } from "./slot/gameSceneOperations";
import { respinFeatureOperations } from "./slot/respinFeatureOperations";
import { slotBoostersOperations } from "./slot/slotBoostersOperations";
import { spinOperations } from "./slot/spinOperations";
import { backgroundSoundOperations } from "./sound/backgroundSoundOperations";
import { soundOperations } from "./sound/soundOperations";
import { utilityOperations } from "./utilities/utilityOperations";
import type { World } from "./World";
import { webViewOperations } from "./web/webViewOperations";
import { boosterTooltipOperations } from "./widgets/boosterTooltipOperations";
import { buttonOperations } from "./widgets/buttonOperations";
import { hintOperations } from "./widgets/hintOperations";
import { hostWidgetOperations } from "./widgets/hostWidgetOperations";
import { labelOperations } from "./widgets/labelOperations";
import { listOperations } from "./widgets/listOperations";
import { loadingSpinnerOperations } from "./widgets/loadingSpinnerOperations";
import { movingCoinOperations } from "./widgets/movingCoinOperations";
import { mustHitDropdownOperations } from "./widgets/mustHitDropdownOperations";
import { phantomCounterOperations } from "./widgets/phantomCounterOperations";
import { progressBarOperations } from "./widgets/progressBarOperations";
import { rotatingCounterOperations } from "./widgets/rotatingCounterOperations";
import { simpleWheelOperations } from "./widgets/simpleWheelOperations";
import { textFieldOperations } from "./widgets/textFieldOperations";

/** Makes all operations and constants of the engine, for one world. */
export function engineOf(world: World): Engine {
  // If two groups return the same name, the later spread silently replaces the earlier one, so
  // names must be unique across groups. The return type reports a required operation that no group
  // supplies, but not a surplus one that comes in through a spread. Spreading copies values once,
  // so anything that changes while the client runs must be a function, as
  // `JsSinkableFileManager_IsEnabled` is; a plain value suits constants such as
  // `eHttpDownloadResult`. `global_objects` is a new object for each call, so two engines don't
  // share it. A new group needs both its import and its line here.
  return {
    global_objects: {},
    ...actionOperations(world),
    ...adsOperations(world),
    ...backgroundSoundOperations(world),
    ...boosterTooltipOperations(world),
    ...buttonOperations(world),
    ...collectibleFeatureOperations(world),
    ...collectibleOperations(world),
    ...collectiblePopupOperations(world),
    ...commerceOperations(world),
    ...compositionItemOperations(),
    ...compositionLayerOperations(world),
    ...compositionPlayerOperations(world),
    ...configurationOperations(world),
    ...controlPanelOperations(world),
    ...controlPanelWidgetOperations(),
    ...deepLinkOperations(world),
    ...dialogOperations(world),
    ...directorOperations(world),
    ...downloadOperations(world),
    ...environmentOperations(world),
    ...eventConstants(),
    ...featureMessageOperations(world),
    ...featureOperations(world),
    ...featureServiceOperations(world),
    ...featureUtilsOperations(world),
    ...featureWidgetOperations(world),
    ...fileOperations(world),
    ...flightOperations(world),
    ...gameOperations(world),
    ...gamePopupOperations(world),
    ...gameSceneOperations(world),
    ...gloomdexOperations(world),
    ...hintOperations(world),
    ...hostWidgetOperations(world),
    ...inAppOperations(world),
    ...interfaceHostOperations(world),
    ...labelOperations(world),
    ...layoutBoxOperations(world),
    ...layoutOperations(world),
    ...listOperations(world),
    ...loaderOperations(world),
    ...loadingSpinnerOperations(world),
    ...lobbyOperations(world),
    ...logicActionOperations(world),
    ...logOperations(world),
    ...loyaltyOperations(world),
    ...marketingToolsOperations(world),
    ...metaItemOperations(world),
    ...microWidgetOperations(world),
    ...miniGameIconOperations(world),
    ...miniSettingsOperations(world),
    ...movementOperations(world),
    ...movingCoinOperations(world),
    ...mustHitDropdownOperations(world),
    ...nodeOperations(world),
    ...operationQueueOperations(world),
    ...parseLayerOperations(),
    ...particleOperations(world),
    ...payLineOperations(world),
    ...paytableOperations(world),
    ...phantomCounterOperations(world),
    ...playerMessageOperations(world),
    ...popupOperations(world),
    ...progressBarOperations(world),
    ...promotionOperations(world),
    ...promotionObjectOperations(world),
    ...reconnectorOperations(world),
    ...reelOperations(world),
    ...reportingOperations(),
    ...requestOperations(world),
    ...resourceStoreOperations(world),
    ...respinFeatureOperations(world),
    ...rotatingCounterOperations(world),
    ...scalingOperations(world),
    ...sceneManagerOperations(world),
    ...scrollingOperations(world),
    ...signInOperations(world),
    ...simpleWheelOperations(world),
    ...slotBoostersOperations(world),
    ...soundOperations(world),
    ...specialLayerOperations(),
    ...specialSpriteOperations(world),
    ...spinOperations(),
    ...spriteOperations(world),
    ...storefrontOperations(world),
    ...subscriptionOperations(world),
    ...symbolOperations(world),
    ...textFieldOperations(world),
    ...topPanelOperations(world),
    ...tutorialOperations(world),
    ...typeTestOperations(),
    ...uiCommandOperations(world),
    ...userOperations(world),
    ...utilityOperations(world),
    ...vipChatOperations(world),
    ...webViewOperations(world),
  };
}
