import type { Handle, Vector } from "./values";

/*
 * What an engine calls in the client: one interface for each kind of object, its operations in the order of the calls.
 *
 * Most objects register themselves, with `JsNodeSetObject`, for the engine object that they have just made. The
 * machine, features and the delegates of collectible features don't: the engine makes them, and keeps them. Arguments
 * called `json` are JSON text.
 */

/** An object of the client for one of the engine's, which `proxy.Get()` returns. */
export interface ClientObject {
  readonly proxy: { Get(): Handle | null } | null;
}

// What the client puts under `global_objects`

/** The entries beside `exports`. All are there once the code files of the client, games and features are loaded. */
export interface ClientEntries {
  /** The classes of machines by engine id: `new games[engineId]()`, then `SetGame`. */
  games?: Record<number, new () => GameCalls & ClientObject>;
  /** The classes of collectible delegates, by "<feature type id>_<promo version>" or by the type id alone. */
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
    /** Makes the client's part of a feature; `InitInternal` follows. Returns null for an id that no feature has. */
    CreateFeature(featureId: number, feature: Handle): (FeatureCalls & ClientObject) | null;
  };

  /**
   * Messages between features, by the id of the receiver. The gems have the id `SC_FEATURE_NAME` and the commands in
   * `secondCurrencyProtocolCode`: `exports` holds both, too.
   */
  FeatureMessageManager: {
    /** Registers a receiver inside the engine: it gets messages by `JsFeatureMessageManagerCppTryDispatch`. */
    SubscribeCpp(featureId: string): void;
    UnsubscribeCpp(featureId: string): void;
    /** Returns whether a receiver has dealt with the message. */
    SendMessage(receiver: string | string[], json: string, sender: string): boolean;
    /** Sends a message with handles: `data` has them under keys such as "layer|AELayer". */
    SendMessageWithJsDataInternal(receiver: string | string[], data: Record<string, unknown>, sender: string): boolean;
  };

  /** Asks and informs the marketing handlers of features. An `offer` is an option of a payment page, as JSON text. */
  FeaturesMMTools: {
    /** Offers a link to the features. If it has started the application, they have to start first. */
    Internal_DoDeepLink(json: string): void;
    IsMMDeeplink(action: string): boolean;
    GetMMDeeplinkActionName(actionType: number): string;
    IsFeatureOverridesTrigger(trigger: number): boolean;
    /** Called when a marketing area has got its offers, before the player sees it. */
    ProcessingMarketingArea(area: Handle): void;

    // Called during a payment in a currency, in this order
    CurrencyPurchaseHasStarted(offer: string, isRestore: boolean): void;
    /** Gets the `actions` in the servers' answer, also after a purchase for real money. */
    ParsePurchaseActions(json: string): void;
    CurrencyPurchaseHasCompleted(offer: string, isRestore: boolean): void;
    CurrencyPurchaseHasFailed(offer: string, isRestore: boolean): void;
    /** Returns whether `ShowPurchaseConfirmationPopup` is to follow. */
    ShowCurrencyPurchaseConfirmation(offer: string): boolean;
    ShowCurrencyPurchaseFailPopup(offer: string): boolean;

    /** Called when a purchase is restored; `EVENT_PURCHASE_RESTORED` follows. */
    ReceivedPurchaseRestoreOfferData(offer: string): void;
  };

  CDeepLinkManager: {
    /** The same as `IsMMDeeplink`. */
    IsValidAction(action: string): boolean;
  };

  OfferService: {
    /** Counts the purchase of a personal offer. */
    processPurchase(offerId: string): void;
  };

  PurchaseConfirmationManager: {
    /** Returns false when the client has no popup for the currency. `skuDetails` is the list in the servers' answer. */
    ShowPurchaseConfirmationPopup(offer: string, skuDetails?: string): boolean;
    isRunFlowAfterPurchaseAvailableInternal(): boolean;
    /** Begins what follows a purchase, such as free spins, when no popup has confirmed it. */
    runAfterPurchaseFlowInternal(offer: string, skuDetails?: string): void;
  };

  /** Returns how items and rewards look, as JSON text; `GetSkuInternal` returns an empty text for an unknown item. */
  SkuHandler: {
    GetSkuInternal(skuId: number, json: string, resolution: string, target?: string): string;
    GetSkuByArrayInternal(json: string, resolution: string, target?: string, withAggregate?: boolean): string;
    /** These say whether the time-limited personal offer, and the popup after purchases, use `SkuHandler`. */
    IsEnabledTLPOInternal(): boolean;
    IsEnabledPurchaseSuccessfulPopupInternal(): boolean;
  };

  // Popups that the engine has made and shows. It calls the steps of a popup in the object that is returned here.

  PromoPopup: {
    CreateInternalPopup(path: string, json: string, popup: Handle): PopupCalls & ClientObject;
  };
  PromoInAppPopup: {
    /** Returns null for a message that can't be read. Then, the engine doesn't show the popup. */
    CreateInternalInAppPopup(path: string, json: string, popup: Handle): (PopupCalls & ClientObject) | null;
  };
  inAppManager: {
    /** True when a feature shows the in-app message itself. */
    CheckExternalSupportType(json: string): boolean;
  };

  /** Where the player is. The ids are 1: the lobby, 2: a game, 3: a bonus game, 4: a tournament, 5: the inbox. */
  location: {
    In(owner: unknown, id: number): void;
    Out(owner: unknown, id: number): void;
  };
  /** Shows a balance while the engine flies coins, gems or tokens into it: `skuId` says which of them. */
  balanceBarUpdater: {
    /** Gets the balance before the flight, and returns where on the screen the flight lands. */
    showBalanceUpdater(skuId: number, balance: number, isWasRotatedFromPortrait?: boolean): Vector;
    startUpdateCounter(skuId: number, amountToAdd: number, duration: number): void;
    /** Shows a full bar if `balance` is as many tokens as the player may have. */
    showFullInBalanceUpdater(skuId: number, balance: number): void;
    hideBalanceUpdater(skuId: number): void;
  };
  ribbonManager: {
    /** Returns the ribbons of the game icons as JSON text; none before `EVENT_RIBBON_MANAGER_SYNC_COMPLETE`. */
    GetRibbons(): string;
  };
  VipChatManager: {
    IsEnabled(): boolean;
    ShowPopup(popupId?: number): void;
  };
  /** Queues the engine's own hints: those with the same `position` on the screen are shown one after another. */
  TooltipQueueManager: {
    addTooltipToQueueInternal(hint: Handle, position: number): void;
    addAnimatedTooltipToQueueInternal(player: Handle | null, hint: Handle, position: number): void;
  };
}

// Nodes

/** Every object that stands for a node. */
export interface NodeCalls {
  /** Called in each frame while `JsNode_EnableUpdateFromJs` is in force; `dt` is in seconds. */
  Update(dt: number): void;
  /** Called when the node is deleted, on all objects that stand for it, not only on the registered one. */
  OnDeleteNodeInternal(): void;

  // For automated tests, while `TEST_NODE` is on
  /** `json` is the node's record. Returns the record with what the client adds, or an empty text to add nothing. */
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
 * The machine. `CGame` hands most steps back: its `SpinStart` calls `JsGameSpinStart`, and there the engine spins. What
 * isn't handed back, the engine leaves out. Texts called `json` are the server's game information, or an entry of it.
 */
export interface GameCalls extends NodeCalls {
  // Opening

  /** Hands over the machine: from now on, the client may ask for its configuration, its skin and its spins. */
  SetGame(game: Handle): void;
  /** Gets all of the game information. */
  InitParseInternal(json: string): void;
  CallCreateControlPanel(lineButtons: Handle): ClientObject;
  /** Null when the machine has the engine's own paytable, or none. */
  CreatePayTable(): ClientObject | null;
  /** Makes the object for all reels. `CreateRollInternal` and `InitInternal` follow for each of them, symbols later. */
  CreateRollsManagerInternal(): ClientObject;
  /** Makes a kind of symbol: `element` goes back to `JsGameElement`, `json` is `{ "attrs": { "id": 0, ... } }`. */
  CreateElementInternal(element: unknown, json: string): ClientObject;
  /** When this step is handed back, the first symbols come onto the reels. */
  InitReelsInternal(json: string): void;
  /** Gets the scale of the skin. Returns another one for it, or a flag, which changes nothing. */
  IsProportionalScale(scale: readonly number[]): boolean | readonly number[];
  IsVertical(): boolean;
  InitSkin(): void;
  InitCustomSkinPos(): void;
  InitFeaturesInternal(json: string): void;
  /** `json` is a list. */
  InitPotsInternal(json: string): void;
  InitJackpotsInternal(json: string): void;
  InitAdditionalGameDataInternal(json: string): void;
  InitCustom(): void;
  /** Asked in each frame until it returns 1; only then does the opening go on. */
  GetDependencyResolutionProgress(): number;
  /** One of these gets what the player has left in the middle: free spins, or another bonus. */
  RestoreFreeSpinsInternal(json: string): void;
  RestoreBonusInternal(json: string): void;
  EndLoad(isShowLines: boolean): void;
  PlayWelcomeSound(): void;
  GameIsReady(): void;
  /** Returns whether `BonusGameRestoreInternal` is to follow. */
  CheckForLoadingBonusInternal(): boolean;
  BonusGameRestoreInternal(json: string): void;

  // A spin, until the reels stand

  /** Called when the player has chosen another bet. */
  SetCustomBet(bet: number): void;
  SpinStart(): void;
  SpinPass(): void;
  /** Whether the spin counts as one of the auto-spins. */
  IsAutoSpinsDecrementAllowed(): boolean;
  /** Called when a new answer of the server is there. */
  ResetSpinResponseJson(): void;
  /** Gets all of the game information. Each of the next steps gets one entry of it, if that is there. */
  ParseSpinInternal(json: string): void;
  ParseWinsInternal(json: string): void;
  ParseReelsInternal(json: string): void;
  /** Gets all of the game information, when there is a bonus in it. */
  ParseBonusInternal(json: string): void;
  ParseLevelUpInternal(json: string): void;
  /** Called when the bets of the new level are there. */
  OnReceiveGetBetsLevelUp(): void;
  /** Gets the entry itself, not its JSON text. */
  ParseChallenges(challenges: unknown): void;
  /**
   * Called for each reel: when it begins to stop, to choose the symbols on which it stops, and when it stands.
   * `lastSymbol` is the client's object of the lowest symbol on the reel.
   */
  StartStopRoll(reel: number): void;
  FindStopCombination(symbols: number[], reel: number, lastSymbol: object | null): number[];
  EndStopRoll(reel: number): boolean;
  /** Called when a reel shows its slot fire, as it may complete a bonus: the machine may adjust the effect. */
  SlotFireFix(reel?: number): void;

  // Called when symbols are put on a reel: if the first returns true and the second false, the third replaces each id
  UseFeatureActivatedForGetCopy(): boolean;
  FeatureActivatedEmpty(): boolean;
  FixIdForActivatedFeature(reel: number, symbol: number): number;

  // A spin, once the reels stand

  PrepareCustom(): void;
  FinishPrepareElementsInternal(): void;
  CheckPlayBonusWinSound(): boolean;
  GetWinSoundSpinInternal(): (ClientObject & { Play(): void }) | null;
  /** Gets the player's balance and returns the one to show. The machine credits the rest itself. */
  OnSpinCompleted(balance: number): number;

  /** When this step is handed back, the checks follow. Each offers one kind of popup, whose end the engine awaits. */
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

  // Popups that the engine shows; without one, it goes on

  CreateSpecialWins(): ClientObject;
  IsMuteBgMusicDuringExtraFreespin(): boolean;
  CreatePopUpExtraFreespin(): ClientObject | null;
  CreatePopUpBonusFreespin(): ClientObject | null;
  CreatePopUpFreeSpinEnd(): ClientObject | null;
  /** Called in place of `CreatePopUpFreeSpinEnd` when the free spins have won nothing. */
  CreatePopUpFreeSpinEndBadLuckInternal(): ClientObject;
  CreatePopUpStartBonusInternal(): ClientObject;
  /** `origin` is one of `eComeBackToLobby`. Without a popup, the back key doesn't leave the game. */
  CreatePopUpLeaveGameInternal(origin: number): ClientObject | null;

  // Free spins and bonus games

  /** Called when free spins begin, or go on after an interruption. `ChangingSkin` with true follows. */
  StartFreespin(): void;
  /** Called when the popup at the end of free spins has closed. If handed back, `ChangingSkin` with false follows. */
  EndFreeSpinInternal(isCheckFreeSpinsAfterClose: boolean): void;
  /** Makes the bonus game, when the popup that starts it has closed, or when the player returns to it. */
  CreateBonusGame(): ClientObject | null;
  ChangingSkin(isFreeSpin: boolean): void;
  SmoothChangeSkinFBOInternal(fade: Handle, attach: Handle): void;
  CheckAddLayerToFBO(layerName: string): boolean;

  // At any time

  /** Called for new game information outside of a spin. The returned text replaces that, unless it is empty. */
  ChangeGameInfoInternal(json: string): string;
  /** Gets the servers' answer to a purchase. */
  ParsePurchaseResponseInternal(json: string): void;
  /** Whether the machine overrides the step of that name. */
  IsPropertyOverridden(name: string): boolean;
  GetFeaturesInternal(): string;
  /** Returns the name of the section in "RollInfo.xml" that describes the resized reels. */
  GetResizeRollsXml(): string;
  /** Called when the screen has turned. */
  RecreateFBO(): void;
}

/** The strip under the reels. Times are in seconds. */
export interface ControlPanelCalls extends NodeCalls {
  IsNeedUltraBetInternal(): boolean;
  OnBetNextPressedInternal(): void;
  OnBetPrevPressedInternal(): void;
  OnMaxBetPressedInternal(): void;
  /** `isSelectBetWindow` is true when the player has picked the bet in a popup. */
  UpdateBetLabelsInternal(isSelectBetWindow: boolean): void;
  /** When this step is handed back, `SpinStart` of the machine follows. */
  OnSpinPressedInternal(): void;
  /** Called before a spin and after it. `source` isn't `LS_game`: a game may end that lock in the middle of a spin. */
  LockControlPanelInternal(isLocked: boolean, isSpinLocked: boolean, source: number): void;
  SetWinInternal(win: number, time?: number, isAnimated?: boolean): void;
  SetTotalWinInternal(win: number, time?: number, isAnimated?: boolean): void;
  SetIsFreeSpinInternal(isFreeSpin: boolean): void;
  SetFreeSpinInternal(last: number, all: number): void;
  SetFreeSpinLastInternal(last: number): void;
}

/** `PrevPage`, `NextPage` and `BackToGame` are called by their buttons, `UpdateButtons` when the page has changed. */
export interface PaytableCalls extends NodeCalls {
  PrevPage(): void;
  NextPage(): void;
  BackToGame(): void;
  UpdateButtons(): void;
}

/** All reels. */
export interface ReelsCalls extends NodeCalls {
  CreateRollInternal(index: number): ClientObject;
  /** Called while `JsRollsManager_SetUseJsBeginRollStop` is on. */
  OnBeginRollStop(index: number): void;
  /** Called while `JsRollsManager_SetUseJsGetIsAllRollsStoped` is on. */
  GetIsAllRollsStoped(): boolean;
}

/** One reel. */
export interface ReelCalls extends NodeCalls {
  /** `node` is the reel's entry in "RollInfo.xml", which `JsRollInit` gets back; `json` is the text of the entry. */
  InitInternal(symbols: number[], node: unknown, json: string): void;
}

/** A kind of symbol, or a symbol on a reel. */
export interface SymbolCalls extends NodeCalls {
  /** Makes a symbol of this kind for the reels. Called also while the kind's other steps are switched off. */
  GetCopy(): ClientObject;
  SetRoll(reel: number): void;
  ResetVisibility(): void;
  StartSpin(reel: number): void;
  StopingStart(): void;
  /** `id` is the sound that the engine would play. Returns the id of the sound to play, and a map id; -1 for none. */
  _GetStopSoundIntertal(id: number): [id: number, mapId: number];
  EndStoppingAnim(): void;
  SetStoppedState(): void;
  /** Called when all reels stand. Returns how many seconds the symbol takes; the engine waits for the slowest one. */
  StartTransformationBeforeFlow(): number;
  /** Called when the symbol is part of a win. */
  LoadActive(): void;
  AddActiveListToLoader(): string[];
  SetActiveState(): void;
  StartActiveState(): void;
  StartAnimation(): void;
  /** Called when the symbol is no longer part of a win. */
  SetNormalState(): void;
}

/** Shows the lines that have won. */
export interface LinesManagerCalls extends NodeCalls {
  /** Called when a spin begins. */
  ClearAllLines(): void;
  SwitchingLines(): void;
  ActivateLine(line: number): void;
}

/** A bonus game in several levels, which isn't played on the reels. */
export interface BonusGameCalls extends NodeCalls {
  Init(level: number): void;
  LoadLevel(): void;
  LoadSounds(): void;
  /** Gets the servers' answer to a choice, or the last answer of a game that the player has left in the middle. */
  ParseJsonResponse(json: string): void;
  EndOfBonusLevel(): void;
}

/** The music of a machine, as its configuration names it. */
export interface BackgroundMusicCalls extends NodeCalls {
  InitInternal(bgMusic?: string, volume?: number, bangupSound?: string, bangupEnd?: string, customPath?: string): void;
}

/** A game's extension of some types of boosters. */
export interface BoosterDelegateCalls extends NodeCalls {
  /** Called when a booster of the delegate's types has been switched on or off. */
  OnDelegateEvent(type: number, event: number): void;
  IsPrimary(): boolean;
  CreateControlPanelInfoPanel(type: number, params: unknown): unknown;
  /** Returns JSON text. */
  GetBannerInfo(): string;
}

/** The card album of a machine that has no class of the client. The engine may also pass records as JSON text. */
export interface AlbumCalls extends NodeCalls {
  SetCppInit(album: Handle, rootPath: string, json: string): void;
  /** Called when the album's art is there. */
  CreateCardsConfig(): void;
  /** Pages count from 1. */
  Show(page: number): void;
  /** Gets the answer to a command of the album. */
  Syncronize(result: object | string): void;
  /** Called when a pack was opened in the store. This step gets the coins that are left, and `Parse` the cards. */
  ParsePots(coins: object | string): void;
  UpdateMeterCoins(): void;
  Parse(result: object | string): void;
  UpdateCurrentPage(): void;
}

// Popups

/** Every popup. The calls begin when its turn in the queue has come. */
export interface PopupCalls extends NodeCalls {
  WasAddedToSceneManager(): void;
  /** Returns whether the engine loads what the file of `GetDescriptionFileName` lists, and then calls `Create`. */
  ShouldPreloadResources(): boolean;
  GetDescriptionFileName(): string;
  Create(): void;

  // Called while `JsPopUpSetShouldLoadInBackground` is on
  LoadResources(): void;
  /** If this returns true, the engine waits until `spriteLoader` has finished. */
  BackgroundLoadingInternal(spriteLoader: Handle): boolean;
  EndLoadInBackgroundInternal(): void;

  /** Returns scale and position of the content. Called before the popup is shown, and when the screen has changed. */
  ChangePopUpGeometry(scale: Vector, offset: Vector): [scaleX: number, scaleY: number, x: number, y: number];
  OnShowInternal(): void;
  /** Called when the player has pressed the back key. Returns whether the popup has handled it. */
  OnBack(): boolean;
  OnClose(): void;
}

/** A popup that is laid out for landscape. */
export interface TurningPopupCalls extends PopupCalls {
  /** Called before the popup is shown. If this returns true, the engine turns the screen and waits for that. */
  ShouldChangeOrientationInternal(): boolean;
  OnDidChangedOrientationInternal(): void;
}

/** A popup of a collectible feature, which turns the screen itself. */
export interface CollectiblePopupCalls extends PopupCalls {
  ShouldChangeOrientation(): boolean;
  ChangeOrientation(): void;
}

/** A popup of a slot machine. */
export interface GamePopupCalls extends PopupCalls {
  /** Called when the player has pressed the space key. */
  OnSpaceInternal(): void;
  /** Called when the popup has left the screen. When this step is handed back, the engine deletes the popup. */
  OnDelete(): void;
}

/** The popup at the end of free spins. */
export interface FreeSpinEndPopupCalls extends GamePopupCalls {
  ShouldAddShareCheckbox(): boolean;
}

// Features

/** A feature that runs. */
export interface FeatureCalls extends NodeCalls {
  InitInternal(): void;
  /** Called when a feature has started, or was deleted. */
  FeatureManagerUpdated(): void;
  /** Called when the art for rewards of features has been downloaded. */
  LoadedDefaultMmResourcesInternal(): void;
  CreateMarketingHandlerInternal(): void;
  GetSpriteByKey(name: string): ClientObject | null;
  GetCheatsConfig(): unknown[][];
  /** Called when a downloaded file has been put back onto the device, or moved off it. */
  MarkResourcesLoadedInternal(resourceId: string, path: string): void;
  MarkResourcesUnloadedInternal(resourceId: string): void;
  /** Called after `OnDeleteNodeInternal`. */
  OnDeleteInternal(): void;
}

/** The client's part in a collectible feature, made from the classes under `collectibles`. */
export interface CollectibleDelegateCalls {
  SetCppObject(delegate: Handle): void;
  OnFeatureCreate(): void;

  // Called each time that the feature's data have come
  /** `status` is one of `eCollectibleFeatureStatus`. */
  ReceivedStatus(status: number): void;
  VerifyItemsListInternal(featureTypeId: number, items: Handle[]): boolean;
  /** Gets what `VerifyItemsListInternal` has returned. */
  OnFeatureInitialize(isUpToDate: boolean): void;

  // Called each time that server actions have come
  /** If this returns false, the actions wait for `JsCollectibleFeatureDelegate_ContinueActionsProcessing`. */
  ShouldProcessActionsInternal(actions: Handle[]): boolean;
  /** If this returns true, the feature's data are fetched first. With `willSynchronize`, they are fetched anyway. */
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
  /** Called when the feature has ended. */
  destructor(): void;
}

/** One step of a tutorial. */
export interface TutorialStepCalls extends NodeCalls {
  /** Called in each frame until it returns true. */
  IsReadyInternal(): boolean;
  ActivateInternal(): void;
  /** Called when the player skips the step; `DeactivateInternal` follows. */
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
  /** Both return how many seconds the animation takes. */
  AnimationShow(): number;
  AnimationHide(): number;
  UnloadViewInternal(): unknown;
}

/** `OnProgressChanged` gets how close the player's bet is to the highest of the eligible bets. */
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
  /** Gets the node of the menu, and the composition player of the menu button. */
  CppInit(menu: Handle, button: Handle): void;
  OnShow(): void;
  OnHide(): void;
  /** Returns what features add to the number on the menu button. */
  GetExtraCountersSum(): number;
  ProfileActivation(isEnabled: boolean): void;
  IsSettingAvailable(type: number): boolean;
  GetPanel(type: number): Handle | null;
  GetResources(): ClientObject | null;
  GetPlayerButton(): ClientObject | null;
}

/** A command for the interface, which waits in a queue until its rules allow it to run. */
export interface CommandCalls extends NodeCalls {
  IsProcessedHook(hook: number): boolean;
  Execute(): void;
}

// Requests and purchases

export interface RequestCalls extends NodeCalls {
  /** Reads the answer. If this returns false, the handler of `JsRequest_SetResponserError` is called. */
  ParseResponse(): boolean;
}

/** A request to the gateway. */
export interface GatewayRequestCalls extends RequestCalls {
  /** Called before `ParseResponse`, with the text of the answer. If this returns false, the request has failed. */
  Internal_ValidateResponse(response: string): boolean;
}

/** A purchase in the platform store. It ends with one of the five calls in the middle group. */
export interface PurchaseCalls extends NodeCalls {
  __onKezTransactionTicketReceived(): void;

  /** Gets the servers' answer to the transaction. */
  __onPurchaseConfirmedHandler(json: string): void;
  __onPurchaseDeferredHandler(): void;
  __onPurchaseCancelledHandler(): void;
  __onPurchaseFailedHandler(message: string): void;
  /** Called when the store takes no purchases now. */
  __onPurchasesIsBlockHandler(): void;

  /** Called when the player confirms a purchase in the engine's popup, or closes the popup after a failure. */
  __onConfirmClickedHandler(): void;
  __onPopupClosedHandler(): void;
}

/** The art of some offers, with buttons by which the engine sells them. */
export interface MarketingAreaCalls extends NodeCalls {
  /** Called when the player buys an offer. Returns the trigger under which the purchase is reported. */
  GetBuyTriggerId(): number;
  OfferWasPurchaseStart(offer: string): void;
}
