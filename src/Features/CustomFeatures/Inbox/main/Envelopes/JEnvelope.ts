import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import type { CRequest } from "#Common/Requests/CRequest";
import { AddRequest } from "#Common/Requests/RequestQueue";
import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { Holds } from "#CorvelFramework/Utils/Holds";
import type { EnvelopeRecord } from "#Features/CustomFeatures/Inbox/main/Envelopes/records";
import { Event, type Listener } from "#Features/CustomFeatures/Inbox/main/Event";
import {
  EnvelopeState,
  EnvelopeStatus,
  ExternalAssetType,
  PACKED_PICTURE,
} from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { EnvelopeNotification } from "#Features/CustomFeatures/Inbox/main/Provider/EnvelopeNotification";
import { isPictureName } from "#Features/CustomFeatures/Inbox/main/Provider/GetEnvelopeImgLocalPath";
import { DeleteGiftRequest } from "#Features/CustomFeatures/Inbox/main/Requests/DeleteGiftRequest";
import type { KezAsset } from "#KEZ/KezAssetsManager";

/** An item that an offer brings, or a reward as the servers describe it. */
type SkuData = any;

/**
 * One envelope of the player's inbox: what the servers say of it, and how far the client has come with it. The provider
 * of the inbox makes envelopes and deletes them, cards show them. Each kind has a class of its own.
 */
export class JEnvelope extends CNode {
  readonly _type: number;
  /** One of `EnvelopeState`; `TrackEnvelope` changes and reports it. */
  state: number = EnvelopeState.eReceived;
  notification: EnvelopeNotification | null = null;
  /** The client can't show the envelope now. */
  isHidden = true;
  /** The pictures of the card: addresses, names or local files. */
  background = "";
  leftIcon = "";
  middleIcon = "";
  button = "";
  /** Something about the envelope has changed that may matter to the list. */
  readonly OnUpdated = new Event();
  /** Raised with the envelope when the player has got what is in it. */
  readonly OnClaimed = new Event<JEnvelope>();
  /** Held while the servers are asked for what is in it: the card may go before they answer. */
  readonly claims = new Holds(() => this.OnUpdated.Invoke());
  protected m_externalAssetKeys: Record<string, string> | null = null;
  private m_isDeleted = false;
  private m_isLocked = false;
  /** The local files of the pictures that are being downloaded. */
  private readonly m_downloads = new Set<string>();
  /** Runs while the card waits for its pictures. */
  private m_waitingDownload: CActionSequence | null = null;
  private m_externalAssetsToDownload = 0;

  constructor(readonly m_desc: EnvelopeRecord) {
    super();
    this._type = m_desc.type;
  }

  // What the servers say

  get type(): number {
    return this._type;
  }

  get data(): any {
    return this.m_desc;
  }

  GetId(): string {
    return this.m_desc.envelopeId;
  }

  /** In server time; undefined for an envelope that stays. */
  GetExiresAt(): number | undefined {
    return this.m_desc.expiresAt;
  }

  get isExpired(): boolean {
    const end = this.GetExiresAt();
    return end !== undefined && end !== null && end - CCommon.Get().GetServerTime() <= 0;
  }

  get isAutoOpen(): boolean {
    return Boolean(this.m_desc.autoOpen);
  }

  /** Nothing is left to do with the envelope. */
  get isClaimed(): boolean {
    return false;
  }

  GetStatus(): number {
    return EnvelopeStatus.eNone;
  }

  get message(): string | undefined {
    return this.m_desc.message;
  }

  get expirationLabel(): string | undefined {
    return "";
  }

  get cost(): number | undefined {
    return this.m_desc.body?.kez_description?.cost;
  }

  get oldCost(): number | undefined {
    return this.cost;
  }

  /** The ids of what the envelope brings. */
  GetSKUList(): number[] | null {
    return null;
  }

  GetSKUData(_skuId: number): SkuData | null | undefined {
    return null;
  }

  GetBundle(): SkuData[] {
    return [];
  }

  IsSKUAvailable(): boolean {
    return true;
  }

  // What the client makes of it

  /** The envelope is finished; the provider clears it away. */
  get isDeleted(): boolean {
    return this.m_isDeleted;
  }

  set isDeleted(isDeleted: boolean) {
    this.m_isDeleted = isDeleted;
    this.OnUpdated.Invoke();
  }

  /** A claim or a purchase runs: the envelope must not be cleared away. */
  get isLocked(): boolean {
    return this.m_isLocked || this.claims.count > 0;
  }

  set isLocked(isLocked: boolean) {
    this.m_isLocked = isLocked;
    this.OnUpdated.Invoke();
  }

  /** Asks anew whether the client can show the envelope. */
  CheckHidden() {
    this.isHidden = true;
  }

  /** Loads the description where it is not kept in memory. True: it was loaded just now, so call `Unload` when done. */
  Load(): boolean {
    return false;
  }

  Unload(): boolean {
    return false;
  }

  /** Does something that needs the description. */
  whileLoaded<T>(action: () => T): T {
    const isLoadedNow = this.Load();
    const result = action();
    if (isLoadedNow) this.Unload();
    return result;
  }

  SetOnUpdateHandler(handler: Listener<void>) {
    this.OnUpdated.Subscribe(handler);
  }

  RemoveOnUpdateHandler(handler: Listener<void>) {
    this.OnUpdated.Unsubscribe(handler);
  }

  // Art

  Init() {
    const { assets, body } = this.m_desc;
    const picture = (name: unknown) => (isPictureName(name) ? name : "");
    if (assets) {
      this.background = picture(assets.backgroundURL);
      this.leftIcon = picture(assets.leftIconURL);
      this.middleIcon = picture(assets.middleIconURL);
      this.button = picture(assets.buttonURL);
    }
    const count = Object.keys(body?.assetKeys ?? {}).length;
    if (count) this.m_externalAssetKeys = body!.assetKeys!;
    // With pictures of its own, an envelope doesn't need those of its packs.
    this.m_externalAssetsToDownload = this.HasCustomUrls() ? 0 : count;
  }

  HasCustomUrls(): boolean {
    return Boolean(this.background || this.leftIcon || this.middleIcon || this.button);
  }

  /** The art packs of the envelope are the values. */
  GetExternalAssetsKeys(): Record<string, string> | null {
    return this.m_externalAssetKeys;
  }

  /** A picture for one item of an offer. */
  GetExternalAssetForSku(_skuId: number, _type: string): string | null | undefined {
    return null;
  }

  OnExternalAssetsOk(_key: string, response: KezAsset) {
    if (!this.m_externalAssetsToDownload) return;
    this.m_externalAssetsToDownload--;
    for (const { name, type, path = "" } of response.items ?? []) {
      if (type !== PACKED_PICTURE) continue;
      if (name === ExternalAssetType.Background) this.background = path;
      else if (name === ExternalAssetType.MiddleIcon) this.middleIcon = path;
      else if (name === ExternalAssetType.LeftIcon) this.leftIcon = path;
      else if (name === ExternalAssetType.ButtonImage) this.button = path;
    }
  }

  /** The card does without. */
  OnExternalAssetsFailed(_key: string, _message: string) {
    if (!this.m_externalAssetsToDownload) return;
    this.m_externalAssetsToDownload--;
    this.OnUpdated.Invoke();
  }

  /** A card may do without a picture that takes too long, but waits for its packs. */
  IsResourcesDownloaded(): boolean {
    if (this.m_externalAssetsToDownload > 0) return false;
    return this.m_downloads.size === 0 || this.m_waitingDownload === null;
  }

  AddDownload(path: string) {
    this.m_downloads.add(path);
    this.RefreshWaitingDownloadTimeout();
  }

  /** The picture has come, or it won't. */
  RemoveDownload(path: string) {
    this.m_downloads.delete(path);
    if (!this.m_downloads.size) this.OnAssetsDownloaded();
  }

  RefreshWaitingDownloadTimeout() {
    this.m_waitingDownload?.Delete();
    const seconds = Math.max(0, Number(CCommon.GetParam("envelopes")?.dnld_wait_tout) || 0);
    this.m_waitingDownload = ACTION_WAIT_AND_RUN_EVENT(seconds, this, () => {
      this.m_waitingDownload = null;
      this.OnAssetsDownloaded();
    });
    CCasinoSceneManager.Get().AddAction(this.m_waitingDownload);
  }

  OnAssetsDownloaded() {
    this.OnUpdated.Invoke();
  }

  // Taking it off the servers

  /** Resolves with the answer. */
  SendDeleteRequest(): JPromise {
    return this.send(new DeleteGiftRequest(this), (request) => ({ request }));
  }

  protected send(request: CRequest, reasonOf: (request: CRequest) => unknown): JPromise {
    return new JPromise(this, (resolve, reject) => {
      request.SetResponser(this, () => resolve(request.GetResponse()));
      request.SetResponserError(this, () => reject(reasonOf(request)));
      AddRequest(request);
    });
  }
}
