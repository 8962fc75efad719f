import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import type { CRequest } from "#Common/Requests/CRequest";
import { AddRequest } from "#Common/Requests/RequestQueue";
import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { Holds } from "#CorvelFramework/Utils/Holds";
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
import type { EnvelopeRecord } from "#servers/inbox";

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
  /** True while the inbox leaves the envelope out: it can't be shown or used, or the player has discarded it. */
  isHidden = true;
  /** The pictures of the card: addresses, names or local files. */
  background = "";
  leftIcon = "";
  middleIcon = "";
  button = "";
  /** Raised when something has changed that may decide whether the inbox shows the envelope. */
  readonly OnUpdated = new Event();
  /** Raised with the envelope when it has been claimed. */
  readonly OnClaimed = new Event<JEnvelope>();
  /** Held while the envelope is being claimed: its card may be deleted before the servers answer. */
  readonly claims = new Holds(() => this.OnUpdated.Invoke());
  protected m_externalAssetKeys: Record<string, string> | null = null;
  private m_isDeleted = false;
  private m_isLocked = false;
  /** The local files of the pictures that are being downloaded. */
  private readonly m_downloads = new Set<string>();
  /** The time limit for the download of the card's pictures; null once it has run out. */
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

  /** When the envelope expires, in seconds of server time; undefined if it never does. */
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

  /** True for an offer that is sold out, or a task that is done or can't be. Claimed gifts get `isDeleted` instead. */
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

  /** The SKUs of what the envelope brings. */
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

  // The envelope in the client

  /** True once the envelope is finished: the provider deletes it as soon as it isn't locked. */
  get isDeleted(): boolean {
    return this.m_isDeleted;
  }

  set isDeleted(isDeleted: boolean) {
    this.m_isDeleted = isDeleted;
    this.OnUpdated.Invoke();
  }

  /** True while a claim or a purchase runs: the provider must not delete the envelope then. */
  get isLocked(): boolean {
    return this.m_isLocked || this.claims.count > 0;
  }

  set isLocked(isLocked: boolean) {
    this.m_isLocked = isLocked;
    this.OnUpdated.Invoke();
  }

  /** Updates `isHidden`. */
  CheckHidden() {
    this.isHidden = true;
  }

  /** Loads a description that isn't kept in memory. Returns true if it did so: call `Unload` when done. */
  Load(): boolean {
    return false;
  }

  Unload(): boolean {
    return false;
  }

  /** Calls `action` while the description is loaded. */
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

  /** Returns a record whose values are the keys of the envelope's art packs; null if it has none. */
  GetExternalAssetsKeys(): Record<string, string> | null {
    return this.m_externalAssetKeys;
  }

  /** The path of a picture for one item of an offer. */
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

  /** Called when an art pack can't be loaded: the card is shown without the pack's pictures. */
  OnExternalAssetsFailed(_key: string, _message: string) {
    if (!this.m_externalAssetsToDownload) return;
    this.m_externalAssetsToDownload--;
    this.OnUpdated.Invoke();
  }

  /** Returns whether the card can be shown: it waits for its packs, but not for a picture that takes too long. */
  IsResourcesDownloaded(): boolean {
    if (this.m_externalAssetsToDownload > 0) return false;
    return this.m_downloads.size === 0 || this.m_waitingDownload === null;
  }

  AddDownload(path: string) {
    this.m_downloads.add(path);
    this.RefreshWaitingDownloadTimeout();
  }

  /** Called when the picture was downloaded, or can't be. */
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

  // Deletion on the servers

  /** Resolves with the answer of the servers. */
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
