import { type AssetResult, DisposableAssetManager } from "#Common/ArchiveManager/DisposableAssetManager";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import type { AssetItem } from "#servers/assets";
import type { HeaderRecord } from "#servers/inbox";

type Icon = "left_icon" | "button_icon";

/** The header of a group of envelopes. The inbox leaves out the group until `isAssetsLoaded`. */
export class EnvelopeHeaderBase extends CNode {
  /** Raised when the downloads of the icons have ended, with false if one of them failed. */
  readonly OnAssetsLoaded = new Event<boolean>();
  name = "";
  /** The paths of the local files; empty until they are downloaded. */
  leftIconPath = "";
  buttonIconPath = "";
  /** True if the group has a look of its own. */
  isExclusive = false;

  constructor(
    public m_header: HeaderRecord,
    readonly id: string,
  ) {
    super();
  }

  /** False if the cards of the group stand in the list without a header. */
  get visible(): boolean {
    return this.m_header.visible;
  }

  get supportedCollectAll(): boolean {
    return this.m_header.supportedCollectAll;
  }

  get assetsKey(): string {
    return this.m_header.assetKey;
  }

  get isAssetsLoaded(): boolean {
    return !this.visible || Boolean(this.name && this.leftIconPath);
  }

  /** Reads the name and the look from the items of the header's art pack, and downloads the icons. */
  CheckAssets(items: readonly AssetItem[]) {
    const urlsToDownload = new Map<string, Icon>();
    for (const { name, content } of items.filter(Boolean)) {
      if (name === "name") this.name = content?.text ?? "";
      else if (name === "description") this.readDescription(content?.json);
      else if ((name === "left_icon" || name === "button_icon") && typeof content?.link === "string" && content.link) {
        urlsToDownload.set(content.link, name);
      }
    }
    const { eDP_High } = engine.eDownloadPriority;
    DisposableAssetManager.Get().RequestAssets(this, [...urlsToDownload.keys()], eDP_High, (results) =>
      this.OnDownloaded(urlsToDownload, results),
    );
  }

  OnDownloaded(urlsToDownload: ReadonlyMap<string, Icon>, results: readonly AssetResult[]) {
    for (const { url, success, path } of results) {
      if (!success) continue;
      const file = path + url.slice(url.lastIndexOf("/") + 1);
      if (urlsToDownload.get(url) === "left_icon") this.leftIconPath = file;
      else if (urlsToDownload.get(url) === "button_icon") this.buttonIconPath = file;
    }
    this.OnAssetsLoaded.Invoke(results.every(({ success }) => success));
  }

  private readDescription(json: string | undefined) {
    try {
      this.isExclusive = JSON.parse(json!)?.exclusive === true;
    } catch (failure) {
      Inbox.Assert(false, String(failure));
    }
  }
}
