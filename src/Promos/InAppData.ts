import { CFile } from "#CorvelFramework/File/CFile";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { CInAppManager } from "#Promos/CInAppManager";

/** One in-app message: its art, and what happens when the player follows it. */
export class InAppData {
  /** A member of `ePromoTrigger`. */
  triggerId: number;
  id: number;
  expiration: number;
  /** The name of the deep link; if it is empty, `actionType` is the number of the link. */
  action: string;
  type: string;
  actionType: number;
  assetPath: string;
  /** The address of a picture that fills the popup. */
  backgroundImg: string;
  /** What the deep link is about: a game, an address. */
  customData: any;
  isVideo: boolean;
  videoURL: string;
  description: any;
  /** The end of the countdown in milliseconds of server time; 0 for none. */
  countdownTimer: number;
  coinsMissed: number;
  /** The id of the personal offer that the deep link opens. */
  offerId: number;
  /** The path of the downloaded art; empty while there is none. */
  downloadedPath = "";

  /** `data` is the record of the promotion that carries the message. */
  constructor(data: unknown = null) {
    const record = CInAppManager.GetInApp(data) ?? {};
    this.triggerId = record.trigger || -1;
    this.id = record.id || -1;
    this.expiration = record.expiration || -1;
    this.action = record.action || "";
    this.type = record.type || "";
    this.actionType = record.actionType || -1;
    this.assetPath = record.assetPath || "";
    this.backgroundImg = record.backgroundImg || "";
    this.customData = record.customData || null;
    this.isVideo = record.isVideo || false;
    this.videoURL = record.videoURL || "";
    this.description = record.description || null;
    this.countdownTimer = record.countdownTimer || 0;
    this.coinsMissed = record.coinsMissed || 0;
    this.offerId = record.offerId || -1;
  }

  get actionName(): string {
    return this.action || FeaturesMMTools.GetMMDeeplinkActionName(this.actionType);
  }

  get path(): string {
    return this.isVideo ? this.videoURL : this.downloadedPath;
  }

  /** `location` is where the art was downloaded to. */
  set path(location: string) {
    const path = this.getPathByType(location);
    if (new CFile(path).IsExist()) this.downloadedPath = path;
  }

  getPathByType(location: string): string {
    if (!this.backgroundImg) return `${location}/promo_v3.xae`;
    const picture = this.backgroundImg.slice(this.backgroundImg.lastIndexOf("/") + 1);
    return location.includes(picture) ? location : `${location}${picture}`;
  }
}
