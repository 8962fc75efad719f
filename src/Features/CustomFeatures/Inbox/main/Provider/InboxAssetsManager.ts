import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { CRequestLoadImage } from "#Common/Requests/Init/CRequestLoadImage";
import { AddRequest, RemoveRequest } from "#Common/Requests/RequestQueue";
import { ClientConfigManagerV2 } from "#Common/Utils/ClientConfigManagerV2";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { CFolder } from "#CorvelFramework/File/CFolder";
import { JEvent } from "#CorvelFramework/JEvent";
import { engine } from "#engine";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import {
  DEF_LIMIT_DAYS,
  ENVELOPE_TIMEFILE_EXT,
  ENVELOPE_TIMEFILE_EXT_SIZE,
  InboxItemType,
} from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { EnvelopeHeaderBase } from "#Features/CustomFeatures/Inbox/main/Provider/EnvelopeHeaderBase";
import {
  GetEnvelopeImgLocalPath,
  isAddress,
} from "#Features/CustomFeatures/Inbox/main/Provider/GetEnvelopeImgLocalPath";
import type { InboxItemsProvider } from "#Features/CustomFeatures/Inbox/main/Provider/InboxItemsProvider";
import { type KezAsset, KezAssetsManager } from "#KEZ/KezAssetsManager";
import { KezRequestAssetsV3Info } from "#KEZ/KezRequestAssetsV3Info";
import type { AssetItem, AssetRecord } from "#servers/assets";
import type { HeaderRecord } from "#servers/inbox";

/** How long an unused picture is kept, in seconds. */
const LIFE_TIME = DEF_LIMIT_DAYS * 86_400;

/**
 * Keeps the pictures of the envelopes on the device: downloads those that are missing, and clears away what nobody has
 * asked for in a while. It also fetches the art packs of envelopes and of the headers of their groups.
 */
export class InboxAssetsManager extends CNode {
  /** The envelopes that wait for each download, by the path of the picture. */
  readonly m_downloadList = new Map<string, JEnvelope[]>();
  m_isCacheChecked = false;
  /** This event and `OnDownloadFailed` are raised with the path of the picture. */
  readonly OnDownloadOk = new JEvent(this);
  readonly OnDownloadFailed = new JEvent(this);
  /** Raised when an art pack has been loaded, and its envelope waits for nothing else. */
  readonly OnDownloadExternalOk = new JEvent(this);
  /** The packs of headers, by the id of their group and then by their key. */
  readonly m_assetKeysCache = new Map<string, Map<string, AssetItem[]>>();
  m_currentAssetsRequest: KezRequestAssetsV3Info | null = null;
  /** The addresses of the folders for pictures that come with a mere file name. */
  m_envelopeIcons = "";
  m_envelopeButtons = "";
  m_envelopeBackgrounds = "";
  m_envelopeMiddleIcons = "";
  m_waitingBasePathEnvelopes: JEnvelope[] = [];

  constructor(private readonly m_itemsProvider: InboxItemsProvider) {
    super();
    ClientConfigManagerV2.AddSimpleVariation("base_paths", this, (paths) => this.OnBasePathsReceived(paths));
  }

  // Where pictures lie on the servers

  OnBasePathsReceived(paths: Record<string, unknown> | null) {
    const path = (name: string) => (typeof paths?.[name] === "string" ? paths[name] : "");
    this.m_envelopeIcons = path("envelopeIcons");
    this.m_envelopeButtons = path("envelopeButtons");
    this.m_envelopeBackgrounds = path("envelopeBackgrounds");
    this.m_envelopeMiddleIcons = path("envelopeMiddleIcons");
    const waiting = this.m_waitingBasePathEnvelopes;
    this.m_waitingBasePathEnvelopes = [];
    for (const envelope of waiting) this.CheckAssets(envelope);
  }

  IsBasePathsReceived(): boolean {
    return Boolean(
      this.m_envelopeIcons && this.m_envelopeButtons && this.m_envelopeBackgrounds && this.m_envelopeMiddleIcons,
    );
  }

  // The art of an envelope

  /** Downloads the pictures and the art packs that the envelope and its notice need. */
  CheckAssets(envelope: JEnvelope) {
    const { notification } = envelope;
    const hasPictures = envelope.HasCustomUrls();
    if (!hasPictures && !notification?.HasCustomUrls() && !envelope.GetExternalAssetsKeys()) return;
    if (!this.IsBasePathsReceived()) return this.waitForBasePaths(envelope);

    const isFromFriend = envelope.type === InboxItemType.FB_GIFT || envelope.type === InboxItemType.FB_REQUEST;
    this.LoadEnvelopeResource(envelope, envelope.background, this.m_envelopeBackgrounds);
    this.LoadEnvelopeResource(envelope, envelope.leftIcon, this.m_envelopeIcons, isFromFriend ? 1 : 0);
    this.LoadEnvelopeResource(envelope, envelope.middleIcon, this.m_envelopeMiddleIcons);
    this.LoadEnvelopeResource(envelope, envelope.button, this.m_envelopeButtons);
    this.LoadEnvelopeResource(envelope, notification?.leftIcon, this.m_envelopeIcons);
    this.LoadEnvelopeResource(envelope, notification?.background, this.m_envelopeBackgrounds);
    // The packs of a coupon also say what it is worth.
    if (!hasPictures || envelope.type === InboxItemType.STORE_COUPON) this.RequestExternalAssets(envelope);
  }

  private waitForBasePaths(envelope: JEnvelope) {
    this.m_waitingBasePathEnvelopes.push(envelope);
    envelope.SetOnDeleteHandler(this, () => {
      this.m_waitingBasePathEnvelopes = this.m_waitingBasePathEnvelopes.filter((each) => each !== envelope);
    });
  }

  LoadEnvelopeResource(envelope: JEnvelope, resourceName: string | undefined, basePath: string, downloadType = 0) {
    const path = resourceName && GetEnvelopeImgLocalPath(resourceName, envelope);
    if (!path) return;
    if (new CFile(path).IsExist()) return stamp(path);
    if (!this.AddToDownloadList(path, envelope)) return;
    const url = isAddress(resourceName) ? resourceName : basePath + resourceName;
    const request = new CRequestLoadImage(url, path, engine.eDownloadPriority.eDP_Low, downloadType);
    request.SetMustBePerformed(true);
    request.SetResponser(this, () => this.OnSuccessEnvelopeImage(request));
    request.SetResponserError(this, () => this.OnFailedEnvelopeImage(request, path));
    AddRequest(request);
  }

  OnSuccessEnvelopeImage(request: CRequestLoadImage) {
    const path = request.GetFilePath();
    stamp(path);
    this.RemoveFromDownloadList(path);
    this.OnDownloadOk.RunEvent(path);
    CCasinoSceneManager.Get().PostEventNotification(engine.EVENT_FEATURE_DATA_LOADED);
  }

  /** Called when a picture can't be downloaded: the card is shown without it. */
  OnFailedEnvelopeImage(_request: CRequestLoadImage, path: string) {
    engine.LOG(`EnvelopeManager : error - download envelope image ${path}`);
    this.RemoveFromDownloadList(path);
    this.OnDownloadFailed.RunEvent(path);
  }

  /** Has the envelope wait for a picture. Returns whether its download has yet to be started. */
  AddToDownloadList(path: string, envelope: JEnvelope): boolean {
    envelope.SetOnDeleteHandler(this, () => this.RemoveFromDownloadList(envelope));
    const waiting = this.m_downloadList.get(path);
    this.m_downloadList.set(path, [...(waiting ?? []), envelope]);
    envelope.AddDownload(path);
    return !waiting;
  }

  /** Removes a download that has ended, given by its path, or a deleted envelope from all downloads. */
  RemoveFromDownloadList(value: string | JEnvelope) {
    if (typeof value === "string") {
      const waiting = this.m_downloadList.get(value) ?? [];
      this.m_downloadList.delete(value);
      for (const envelope of waiting) envelope.RemoveDownload(value);
      return;
    }
    for (const [path, waiting] of [...this.m_downloadList]) {
      const others = waiting.filter((envelope) => envelope !== value);
      if (others.length) this.m_downloadList.set(path, others);
      else this.m_downloadList.delete(path);
    }
  }

  RequestExternalAssets(envelope: JEnvelope) {
    for (const key of Object.values(envelope.GetExternalAssetsKeys() ?? {})) {
      const failCb = (message: string) => {
        engine.LOG(`Envelope assets loading failed: ${message}`);
        envelope.OnExternalAssetsFailed(key, message);
      };
      const successCb = (pack: KezAsset | null) => {
        if (!Array.isArray(pack?.items)) return failCb("nothing belongs to the key");
        envelope.OnExternalAssetsOk(key, { ...pack, items: pack.items.filter(Boolean) });
        if (envelope.IsResourcesDownloaded()) this.OnDownloadExternalOk.RunEvent();
      };
      const { eDP_High } = engine.eDownloadPriority;
      KezAssetsManager.GetAssetById(key, envelope, { successCb, failCb }, eDP_High, true);
    }
  }

  // The art of the headers

  /** Gives a new header the items of its art pack, if they are known already. */
  CheckHeaderAssets(header: EnvelopeHeaderBase) {
    if (!header.assetsKey) this.m_assetKeysCache.delete(header.id);
    const items = this.m_assetKeysCache.get(header.id)?.get(header.assetsKey);
    if (items) header.CheckAssets(items);
  }

  /** Gives the headers of the groups their art. One request fetches all packs that are missing. */
  CheckGroupAssets(groups: readonly { id: string; header: HeaderRecord }[]) {
    const missing: string[] = [];
    for (const { id, header } of groups) {
      const items = this.m_assetKeysCache.get(id)?.get(header.assetKey);
      if (!header.assetKey) this.m_assetKeysCache.delete(id);
      else if (items) this.m_itemsProvider.GetHeader(id)?.CheckAssets(items);
      else missing.push(header.assetKey);
    }
    if (missing.length) this.requestHeaderAssets(missing);
  }

  private requestHeaderAssets(keys: string[]) {
    this.callOffHeaderAssets();
    const request = new KezRequestAssetsV3Info(keys);
    this.m_currentAssetsRequest = request;
    request.SetResponser(this, () => this.takeHeaderAssets(request.GetResponse()));
    request.SetResponserError(this, () => this.m_itemsProvider.askAgainLater());
    request.SetOnDeleteHandler(this, () => {
      if (this.m_currentAssetsRequest === request) this.m_currentAssetsRequest = null;
    });
    AddRequest(request);
  }

  private callOffHeaderAssets() {
    if (this.m_currentAssetsRequest) RemoveRequest(this.m_currentAssetsRequest);
    this.m_currentAssetsRequest = null;
  }

  private takeHeaderAssets(packs: AssetRecord[] | null) {
    if (!Array.isArray(packs)) return;
    for (const { header } of this.m_itemsProvider.envelopes) {
      const items = packs.find((pack) => pack?.key === header.assetsKey)?.items;
      if (!Array.isArray(items)) continue;
      header.CheckAssets(items);
      const known = this.m_assetKeysCache.get(header.id) ?? new Map<string, AssetItem[]>();
      this.m_assetKeysCache.set(header.id, known.set(header.assetsKey, items));
    }
  }

  OnRelogin() {
    this.m_assetKeysCache.clear();
    this.callOffHeaderAssets();
  }

  // Clearing up

  /** Clears old pictures away at the first call; later ones do nothing. */
  CheckEnvelopeImageCache() {
    if (this.m_isCacheChecked) return;
    this.CheckFolder("$envelope", CCommon.Get().GetServerTime());
    this.m_isCacheChecked = true;
  }

  /** Deletes the pictures whose last use was too long ago, or is in the future: then a clock was wrong. */
  CheckFolder(folderPath: string, currentTime: number) {
    for (const folder of new CFolder(folderPath).GetSubFolders()) this.CheckFolder(folder, currentTime);
    for (const path of CFolder.FindFilesInPath(folderPath, `.*(${ENVELOPE_TIMEFILE_EXT})$`)) {
      const age = currentTime - Number.parseInt(new CFile(path).Read(), 10);
      if (age < 0 || age > LIFE_TIME) {
        new CFile(path.slice(0, -ENVELOPE_TIMEFILE_EXT_SIZE)).Delete();
        new CFile(path).Delete();
      }
    }
  }
}

/** Writes down that the picture is in use now, so that it stays for another `DEF_LIMIT_DAYS`. */
function stamp(path: string) {
  new CFile(path + ENVELOPE_TIMEFILE_EXT).Write(String(CCommon.Get().GetServerTime()));
}
