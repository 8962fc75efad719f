import type { Handle, Vector } from "./values";

/*
 * What an engine calls in the client: one interface for each kind of object, its operations in the order of the calls.
 *
 * Most objects register themselves, with `JsNodeSetObject`, for the engine object that they have just made. The machine,
 * features and the delegates of collectible features don't: the engine makes them, and keeps them. Arguments called `json`
 * are JSON text.
 */

/** An object of the client that stands for one of the engine's: `proxy.Get()` gives that one. */
export interface ClientObject {
  readonly proxy: { Get(): Handle | null } | null;
}

// What the client puts under `global_objects`

/** Besides `exports`. All of it is there once the code files have been loaded, those of games and features included. */
export interface ClientEntries {
  /** The classes of machines by engine id: `new games[engineId]()`, then `SetGame`. */
  games?: Record<number, new () => GameCalls & ClientObject>;
  /** By "<feature type id>_<promo version>", or by the type id alone. */
  collectibles?: Record<string, new () => CollectibleDelegateCalls>;
  /** Makes the menu of the lobby or of a machine; `CppInit` follows. */
  CreateMiniSettings?: (inGame: boolean) => MiniSettingsCalls;
  /** The card album for a machine that the engine runs without a class of the client; `SetCppInit` follows. */
  gloomdexAlbum?: new () => AlbumCalls;
  /** Makes a runner for the scripts that come with compositions. */
  AEScriptRunner?: () => { Run(player: Handle, script: string): void };
}

/** The entries of `global_objects.exports`. */
export interface PublishedCalls {
  JsEntryPoint: {
    /** Starts the client, once. */
    Initialize(): void;
  };

  BaseFeature: {
    /** Null for an id that no feature has. `InitInternal` of the answer follows. */
    CreateFeature(featureId: number, feature: Handle): (FeatureCalls & ClientObject) | null;
  };

  /**
   * Messages between features, by the id of the receiver. That of the gems is `SC_FEATURE_NAME`, and its commands are in
   * `secondCurrencyProtocolCode`: `exports` holds both, too.
   */
  FeatureMessageManager: {
    /** A receiver inside the engine: its messages come through `JsFeatureMessageManagerCppTryDispatch`. */
    SubscribeCpp(featureId: string): void;
    UnsubscribeCpp(featureId: string): void;
    /** Answers whether a receiver has dealt with it. */
    SendMessage(receiver: string | string[], json: string, sender: string): boolean;
    /** For messages with handles, under keys such as "layer|AELayer". */
    SendMessageWithJsDataInternal(receiver: string | string[], data: Record<string, unknown>, sender: string): boolean;
  };

  /** What the marketing handlers of the features know. An offer is the text of a payment page's option. */
  FeaturesMMTools: {
    Internal_DoDeepLink(json: string): void;
    IsMMDeeplink(action: string): boolean;
    GetMMDeeplinkActionName(actionType: number): string;
    IsFeatureOverridesTrigger(trigger: number): boolean;
    /** A marketing area knows its offers, and nobody has seen it yet. */
    ProcessingMarketingArea(area: Handle): void;

    // A payment in a currency, in this order
    CurrencyPurchaseHasStarted(offer: string, isRestore: boolean): void;
    /** The `actions` in the servers' answer, also after a purchase in the store. */
    ParsePurchaseActions(json: string): void;
    CurrencyPurchaseHasCompleted(offer: string, isRestore: boolean): void;
    CurrencyPurchaseHasFailed(offer: string, isRestore: boolean): void;
    /** Whether `ShowPurchaseConfirmationPopup` is to follow. */
    ShowCurrencyPurchaseConfirmation(offer: string): boolean;
    ShowCurrencyPurchaseFailPopup(offer: string): boolean;

    /** Before `EVENT_PURCHASE_RESTORED`. */
    ReceivedPurchaseRestoreOfferData(offer: string): void;
  };

  CDeepLinkManager: {
    /** The same as `IsMMDeeplink`. */
    IsValidAction(action: string): boolean;
  };

  OfferService: {
    /** A personal offer has been sold. */
    processPurchase(offerId: string): void;
  };

  PurchaseConfirmationManager: {
    /** False when the client has no popup for the currency. `skuDetails` is the list in the servers' answer. */
    ShowPurchaseConfirmationPopup(offer: string, skuDetails?: string): boolean;
    isRunFlowAfterPurchaseAvailableInternal(): boolean;
    /** For what no popup has confirmed. */
    runAfterPurchaseFlowInternal(offer: string, skuDetails?: string): void;
  };

  /** How items and rewards look. Answers are JSON text, or an empty one. */
  SkuHandler: {
    GetSkuInternal(skuId: number, json: string, resolution: string, target?: string): string;
    GetSkuByArrayInternal(json: string, resolution: string, target?: string, withAggregate?: boolean): string;
    /** Whether the time-limited personal offer, or the popup after purchases, is to ask here. */
    IsEnabledTLPOInternal(): boolean;
    IsEnabledPurchaseSuccessfulPopupInternal(): boolean;
  };

  // Popups that the engine has made and shows. The answer takes their steps.

  PromoPopup: {
    CreateInternalPopup(path: string, json: string, popup: Handle): PopupCalls & ClientObject;
  };
  PromoInAppPopup: {
    /** Null for a message that can't be read: the popup isn't shown. */
    CreateInternalInAppPopup(path: string, json: string, popup: Handle): (PopupCalls & ClientObject) | null;
  };
  inAppManager: {
    /** True when a feature shows the in-app message itself. */
    CheckExternalSupportType(json: string): boolean;
  };

  /** Where the player is. Ids are 1 for the lobby, 2 for a game, 3 for a bonus game, 4 for a tournament, 5 for the inbox. */
  location: {
    In(owner: unknown, id: number): void;
    Out(owner: unknown, id: number): void;
  };
  /** Shows a balance while the engine flies coins, gems or tokens into it; they are named by their SKU ids. */
  balanceBarUpdater: {
    /** Gets the balance before the flight, and answers where on the screen that lands. */
    showBalanceUpdater(skuId: number, balance: number, isWasRotatedFromPortrait?: boolean): Vector;
    startUpdateCounter(skuId: number, amountToAdd: number, duration: number): void;
    /** Lets the bar look full when that is as many tokens as the player may have. */
    showFullInBalanceUpdater(skuId: number, balance: number): void;
    hideBalanceUpdater(skuId: number): void;
  };
  ribbonManager: {
    /** The ribbons of the game icons as JSON text, after `EVENT_RIBBON_MANAGER_SYNC_COMPLETE`. */
    GetRibbons(): string;
  };
  VipChatManager: {
    IsEnabled(): boolean;
    ShowPopup(popupId?: number): void;
  };
  /** Queues hints of the engine's own by their place on the screen. */
  TooltipQueueManager: {
    addTooltipToQueueInternal(hint: Handle, position: number): void;
    addAnimatedTooltipToQueueInternal(player: Handle | null, hint: Handle, position: number): void;
  };
}

// Nodes

/** Every object that stands for a node. */
export interface NodeCalls {
  /** Each frame while `JsNode_EnableUpdateFromJs` is in force; in seconds. */
  Update(dt: number): void;
  /** The node is deleted. All objects behind it hear of that, not only the registered one. */
  OnDeleteNodeInternal(): void;

  // Automated tests, while `TEST_NODE` is on
  /** Gets the node's record and answers it with what the client adds, or an empty text. */
  FillTestApiTreeInternal(json: string): string;
  CheckTestPredicateAttributesInternal(name: string, value: unknown): boolean;
  __getChildren(): ClientObject[];
}

/** An action whose end the client decides. It ends at once when there is no `Run`. */
export interface LogicActionCalls {
  Run?(): void;
  GetCopyInternal(): ClientObject;
}

// The slot machine

/**
 * The machine. Its own forms hand most steps back: `SpinStart` calls `JsGameSpinStart`, and there the engine spins. A
 * step that a game doesn't hand back is declined. The texts are the server's game information, or an entry of it.
 */
export interface GameCalls extends NodeCalls {
  // Opening

  /** From here on the client may ask for the machine's parts: its configuration, its skin, its spins. */
  SetGame(game: Handle): void;
  /** Gets all of the game information. */
  InitParseInternal(json: string): void;
  CallCreateControlPanel(lineButtons: Handle): ClientObject;
  /** Null for the engine's own, or none. */
  CreatePayTable(): ClientObject | null;
  /** The reels are made next, still without symbols: `CreateRollInternal` and `InitInternal` for each. */
  CreateRollsManagerInternal(): ClientObject;
  /** Once for each kind of symbol: `element` goes back to `JsGameElement`, `json` is `{ "attrs": { "id": 0, ... } }`. */
  CreateElementInternal(element: unknown, json: string): ClientObject;
  /** Handed back, the first symbols come onto the reels. */
  InitReelsInternal(json: string): void;
  /** May answer the scale to take for the skin. */
  IsProportionalScale(scale: readonly number[]): boolean | readonly number[];
  IsVertical(): boolean;
  InitSkin(): void;
  InitCustomSkinPos(): void;
  InitFeaturesInternal(json: string): void;
  /** Gets a list. */
  InitPotsInternal(json: string): void;
  InitJackpotsInternal(json: string): void;
  InitAdditionalGameDataInternal(json: string): void;
  InitCustom(): void;
  /** The engine waits for 1. */
  GetDependencyResolutionProgress(): number;
  /** What the player has left in the middle. */
  RestoreFreeSpinsInternal(json: string): void;
  RestoreBonusInternal(json: string): void;
  EndLoad(isShowLines: boolean): void;
  PlayWelcomeSound(): void;
  GameIsReady(): void;
  /** True lets `BonusGameRestoreInternal` follow. */
  CheckForLoadingBonusInternal(): boolean;
  BonusGameRestoreInternal(json: string): void;

  // A spin, until the reels stand

  /** The player has chosen another bet. */
  SetCustomBet(bet: number): void;
  SpinStart(): void;
  SpinPass(): void;
  /** Whether the spin counts as one of the auto-spins. */
  IsAutoSpinsDecrementAllowed(): boolean;
  /** A new answer of the server is there. */
  ResetSpinResponseJson(): void;
  /** Gets all of the game information. The next ones get their entries, if there are any. */
  ParseSpinInternal(json: string): void;
  ParseWinsInternal(json: string): void;
  ParseReelsInternal(json: string): void;
  /** Gets all of it, when there is a bonus in it. */
  ParseBonusInternal(json: string): void;
  ParseLevelUpInternal(json: string): void;
  /** The bets of the new level are there. */
  OnReceiveGetBetsLevelUp(): void;
  /** Gets the entry itself. */
  ParseChallenges(challenges: unknown): void;
  /**
   * For each reel: it begins to stop, takes the symbols that are answered, and stands. `lastSymbol` is the object behind
   * the lowest symbol that is there.
   */
  StartStopRoll(reel: number): void;
  FindStopCombination(symbols: number[], reel: number, lastSymbol: object | null): number[];
  EndStopRoll(reel: number): boolean;
  /** The reel may complete a bonus. */
  SlotFireFix(reel?: number): void;

  // Each time that symbols are put on a reel: after true and false, the third one answers the id to take for each
  UseFeatureActivatedForGetCopy(): boolean;
  FeatureActivatedEmpty(): boolean;
  FixIdForActivatedFeature(reel: number, symbol: number): number;

  // After it

  PrepareCustom(): void;
  FinishPrepareElementsInternal(): void;
  CheckPlayBonusWinSound(): boolean;
  GetWinSoundSpinInternal(): (ClientObject & { Play(): void }) | null;
  /** Gets the player's balance and returns the one to show. The machine adds the rest itself. */
  OnSpinCompleted(balance: number): number;

  /** The popups come once this has been handed back. Each check then offers one kind, and the engine waits for it. */
  StartShowPopups(): void;
  CheckShowCustomActions(): void;
  CheckShow123Popup(): void;
  CheckShow5ofAKindPopup(): void;
  CheckShowBigWinPopup(): void;
  CheckShowVarnoJackpotPopup(): void;
  CheckShowCollectingFeaturePopup(): void;
  CheckShowZQCelebration(): void;
  CheckShowSarrowinChest(): void;
  CheckShowClickMeFeature(): void;
  CheckShowRetriggerPopup(): void;
  CheckShowBonusPopup(): void;
  CheckShowFreeSpinPopup(): void;
  EndShowPopups(): void;

  // Popups for the engine to show; without one it goes on

  CreateSpecialWins(): ClientObject;
  IsMuteBgMusicDuringExtraFreespin(): boolean;
  CreatePopUpExtraFreespin(): ClientObject | null;
  CreatePopUpBonusFreespin(): ClientObject | null;
  CreatePopUpFreeSpinEnd(): ClientObject | null;
  /** When the free spins have won nothing. */
  CreatePopUpFreeSpinEndBadLuckInternal(): ClientObject;
  CreatePopUpStartBonusInternal(): ClientObject;
  /** `origin` is one of `eComeBackToLobby`. */
  CreatePopUpLeaveGameInternal(origin: number): ClientObject | null;

  // Free spins and bonus games

  /** The popup that starts them has gone. `ChangingSkin` with true follows. */
  StartFreespin(): void;
  /** The popup that ends them has gone. Handed back, `ChangingSkin` with false follows. */
  EndFreeSpinInternal(isCheckFreeSpinsAfterClose: boolean): void;
  /** The popup that starts it has gone. */
  CreateBonusGame(): ClientObject | null;
  ChangingSkin(isFreeSpin: boolean): void;
  SmoothChangeSkinFBOInternal(fade: Handle, attach: Handle): void;
  CheckAddLayerToFBO(layerName: string): boolean;

  // At any time

  /** The game information is replaced outside of a spin; the answer takes its place, unless it is empty. */
  ChangeGameInfoInternal(json: string): string;
  /** The servers' answer to a purchase. */
  ParsePurchaseResponseInternal(json: string): void;
  /** Whether the game changes a step of that name. */
  IsPropertyOverridden(name: string): boolean;
  GetFeaturesInternal(): string;
  /** The section of the reels' document for resized reels. */
  GetResizeRollsXml(): string;
  /** The screen has turned. */
  RecreateFBO(): void;
}

/** The strip under the reels. Times are in seconds. */
export interface ControlPanelCalls extends NodeCalls {
  IsNeedUltraBetInternal(): boolean;
  OnBetNextPressedInternal(): void;
  OnBetPrevPressedInternal(): void;
  OnMaxBetPressedInternal(): void;
  /** With true, the player has picked the bet in a popup. */
  UpdateBetLabelsInternal(isSelectBetWindow: boolean): void;
  /** `SpinStart` of the machine follows when it is handed back. */
  OnSpinPressedInternal(): void;
  /** Before a spin and after it. `source` isn't `LS_game`, whose lock a game may end in the middle of a spin. */
  LockControlPanelInternal(isLocked: boolean, isSpinLocked: boolean, source: number): void;
  SetWinInternal(win: number, time?: number, isAnimated?: boolean): void;
  SetTotalWinInternal(win: number, time?: number, isAnimated?: boolean): void;
  SetIsFreeSpinInternal(isFreeSpin: boolean): void;
  SetFreeSpinInternal(last: number, all: number): void;
  SetFreeSpinLastInternal(last: number): void;
}

/** The paytable's buttons, and each change of the page. */
export interface PaytableCalls extends NodeCalls {
  PrevPage(): void;
  NextPage(): void;
  BackToGame(): void;
  UpdateButtons(): void;
}

/** All reels. */
export interface ReelsCalls extends NodeCalls {
  CreateRollInternal(index: number): ClientObject;
  /** While `JsRollsManager_SetUseJsBeginRollStop` is on. */
  OnBeginRollStop(index: number): void;
  /** While `JsRollsManager_SetUseJsGetIsAllRollsStoped` is on. */
  GetIsAllRollsStoped(): boolean;
}

/** One reel. */
export interface ReelCalls extends NodeCalls {
  /** `node` is the reel's entry in the reels' document: it goes back to `JsRollInit`, and comes as text as well. */
  InitInternal(symbols: number[], node: unknown, json: string): void;
}

/** A kind of symbol, or a symbol on a reel. */
export interface SymbolCalls extends NodeCalls {
  /** Asked of the kind for each symbol on the reels, also while its other steps are switched off. */
  GetCopy(): ClientObject;
  SetRoll(reel: number): void;
  ResetVisibility(): void;
  StartSpin(reel: number): void;
  StopingStart(): void;
  /** Gets the id of the engine's sound. The first number is the one to play, or -1. */
  _GetStopSoundIntertal(id: number): [id: number, mapId: number];
  EndStoppingAnim(): void;
  SetStoppedState(): void;
  /** All reels stand. The engine waits for the longest of the answers, in seconds. */
  StartTransformationBeforeFlow(): number;
  /** The symbol is part of a win. */
  LoadActive(): void;
  AddActiveListToLoader(): string[];
  SetActiveState(): void;
  StartActiveState(): void;
  StartAnimation(): void;
  /** It no longer is. */
  SetNormalState(): void;
}

/** Shows the lines that have won. */
export interface LinesManagerCalls extends NodeCalls {
  /** A spin begins. */
  ClearAllLines(): void;
  SwitchingLines(): void;
  ActivateLine(line: number): void;
}

/** A bonus game in levels, beside the reels. */
export interface BonusGameCalls extends NodeCalls {
  Init(level: number): void;
  LoadLevel(): void;
  LoadSounds(): void;
  /** The answer to a choice, or the last one of a game that was left. */
  ParseJsonResponse(json: string): void;
  EndOfBonusLevel(): void;
}

/** The music of a machine, as its configuration names it. */
export interface BackgroundMusicCalls extends NodeCalls {
  InitInternal(bgMusic?: string, volume?: number, bangupSound?: string, bangupEnd?: string, customPath?: string): void;
}

/** What a game adds to boosters. */
export interface BoosterDelegateCalls extends NodeCalls {
  /** A booster of its types has been switched on or off. */
  OnDelegateEvent(type: number, event: number): void;
  IsPrimary(): boolean;
  CreateControlPanelInfoPanel(type: number, params: unknown): unknown;
  /** JSON text. */
  GetBannerInfo(): string;
}

/** The card album of a machine that has no class of the client. Records may also come as JSON text. */
export interface AlbumCalls extends NodeCalls {
  SetCppInit(album: Handle, rootPath: string, json: string): void;
  /** The album's art is there. */
  CreateCardsConfig(): void;
  /** Pages count from 1. */
  Show(page: number): void;
  /** The answer to a command of the album. */
  Syncronize(result: object | string): void;
  /** A pack has been opened in the store: the coins that are left, and the cards. */
  ParsePots(coins: object | string): void;
  UpdateMeterCoins(): void;
  Parse(result: object | string): void;
  UpdateCurrentPage(): void;
}

// Popups

/** Every popup, from the moment on in which its turn has come. */
export interface PopupCalls extends NodeCalls {
  WasAddedToSceneManager(): void;
  /** With true, the engine loads what the file named next lists, and calls `Create`; with false, it does neither. */
  ShouldPreloadResources(): boolean;
  GetDescriptionFileName(): string;
  Create(): void;

  // While `JsPopUpSetShouldLoadInBackground` is on
  LoadResources(): void;
  /** With true, the loader's end is waited for. */
  BackgroundLoadingInternal(spriteLoader: Handle): boolean;
  EndLoadInBackgroundInternal(): void;

  /** Where the content goes, before it is shown and when the screen has changed. */
  ChangePopUpGeometry(scale: Vector, offset: Vector): [scaleX: number, scaleY: number, x: number, y: number];
  OnShowInternal(): void;
  /** The back key. False leaves it to what lies below. */
  OnBack(): boolean;
  OnClose(): void;
}

/** One that is laid out for landscape. */
export interface TurningPopupCalls extends PopupCalls {
  /** Before it is shown: with true, the engine turns the screen and waits for that. */
  ShouldChangeOrientationInternal(): boolean;
  OnDidChangedOrientationInternal(): void;
}

/** One of a collectible feature, which turns the screen itself. */
export interface CollectiblePopupCalls extends PopupCalls {
  ShouldChangeOrientation(): boolean;
  ChangeOrientation(): void;
}

/** One of a slot machine. */
export interface GamePopupCalls extends PopupCalls {
  /** The space key. */
  OnSpaceInternal(): void;
  /** It has left the screen; handed back, it is deleted. */
  OnDelete(): void;
}

/** The end of free spins. */
export interface FreeSpinEndPopupCalls extends GamePopupCalls {
  ShouldAddShareCheckbox(): boolean;
}

// Features

/** A feature that runs. */
export interface FeatureCalls extends NodeCalls {
  InitInternal(): void;
  /** A feature has come or gone. */
  FeatureManagerUpdated(): void;
  /** The art for rewards of features has been downloaded. */
  LoadedDefaultMmResourcesInternal(): void;
  CreateMarketingHandlerInternal(): void;
  GetSpriteByKey(name: string): ClientObject | null;
  GetCheatsConfig(): unknown[][];
  /** A downloaded file has come back to the device, or has left it. */
  MarkResourcesLoadedInternal(resourceId: string, path: string): void;
  MarkResourcesUnloadedInternal(resourceId: string): void;
  /** After `OnDeleteNodeInternal`. */
  OnDeleteInternal(): void;
}

/** The client's part in a collectible feature, made from the classes under `collectibles`. */
export interface CollectibleDelegateCalls {
  SetCppObject(delegate: Handle): void;
  OnFeatureCreate(): void;

  // Each time that the feature's data have come
  /** `status` is one of `eCollectibleFeatureStatus`. */
  ReceivedStatus(status: number): void;
  VerifyItemsListInternal(featureTypeId: number, items: Handle[]): boolean;
  /** Gets the answer of the one before. */
  OnFeatureInitialize(isUpToDate: boolean): void;

  // Each time that server actions have come
  /** With false, the client asks for them later. */
  ShouldProcessActionsInternal(actions: Handle[]): boolean;
  /** With true, the feature's data are fetched first. */
  ShouldSyncBeforeActionsInternal(actions: Handle[], willSynchronize: boolean): boolean;
  ProcessActionsInternal(actions: Handle[], isDataChanged: boolean, isSynchronized: boolean): void;

  // At any time
  RetrieveItemIdentifiers(): (string | number)[];
  RetrieveMetaItemIdentifiers(): (string | number)[];
  LoadedDefaultMmResources(isFeatureRunning: boolean): void;
  CreateMarketingHandlerInternal(): void;
  IsFeatureActiveForExternal(): boolean;
  GetFeatureName(): string;
  GetVersionQA(): string;
  ResetInfo(): void;
  /** The feature has ended. */
  destructor(): void;
}

/** One step of a tutorial. */
export interface TutorialStepCalls extends NodeCalls {
  /** Asked each frame until it is true. */
  IsReadyInternal(): boolean;
  ActivateInternal(): void;
  /** The player skips the step; `DeactivateInternal` follows. */
  SkipInternal(): void;
  DeactivateInternal(): void;
}

// Widgets and menus

/** The widget of a feature. */
export interface FeatureWidgetCalls extends NodeCalls {
  GetCustomOffset(): Vector;
  GetCustomScale(): Vector;
  IsPlacedAbovePopup(): boolean;
  IsPlacedInControlPanel(): boolean;
  /** `event` is one of `eWidgetEvent`. */
  OnWidgetUIEvent(event: number): void;
}

export interface MicroWidgetCalls extends NodeCalls {
  /** Both answer how many seconds they take. */
  AnimationShow(): number;
  AnimationHide(): number;
  UnloadViewInternal(): unknown;
}

/** How far the player's bet is on the way to the highest one that counts. */
export interface PowerMeterCalls extends NodeCalls {
  OnProgressChanged(
    sector: number,
    percent: number,
    totalSectors: number,
    isEligible: boolean,
    isMaxBet: boolean,
    bet: number,
    betIndex: number,
  ): void;
}

/** Fills a floating notification before it is seen. */
export interface NotificationTunerCalls extends NodeCalls {
  Apply(player: Handle): void;
}

/** The menu that drops from the menu button of the top panel. Rows are numbered by `eMS_ID`. */
export interface MiniSettingsCalls extends NodeCalls {
  /** The node of the menu, and the player of the button. */
  CppInit(menu: Handle, button: Handle): void;
  OnShow(): void;
  OnHide(): void;
  /** What the button shows. */
  GetExtraCountersSum(): number;
  ProfileActivation(isEnabled: boolean): void;
  IsSettingAvailable(type: number): boolean;
  GetPanel(type: number): Handle | null;
  GetResources(): ClientObject | null;
  GetPlayerButton(): ClientObject | null;
}

/** Work that waits until the interface can take it. */
export interface CommandCalls extends NodeCalls {
  IsProcessedHook(hook: number): boolean;
  Execute(): void;
}

// Requests and purchases

export interface RequestCalls extends NodeCalls {
  /** An answer has come. False calls the error responder in the place of the other one. */
  ParseResponse(): boolean;
}

/** A request to the gateway. */
export interface GatewayRequestCalls extends RequestCalls {
  /** Before `ParseResponse`, with the text of the answer. False counts as an error. */
  Internal_ValidateResponse(response: string): boolean;
}

/** A purchase in the store. It ends with one of the five in the middle. */
export interface PurchaseCalls extends NodeCalls {
  __onKezTransactionTicketReceived(): void;

  /** Gets the servers' answer to the transaction. */
  __onPurchaseConfirmedHandler(json: string): void;
  __onPurchaseDeferredHandler(): void;
  __onPurchaseCancelledHandler(): void;
  __onPurchaseFailedHandler(message: string): void;
  /** The player may not buy. */
  __onPurchasesIsBlockHandler(): void;

  /** What the player does in the popups of the engine: he confirms a purchase, or closes the one after a failure. */
  __onConfirmClickedHandler(): void;
  __onPopupClosedHandler(): void;
}

/** The art of offers that the engine sells from. */
export interface MarketingAreaCalls extends NodeCalls {
  /** The player buys: what the purchase is reported under, and the offer. */
  GetBuyTriggerId(): number;
  OfferWasPurchaseStart(offer: string): void;
}
