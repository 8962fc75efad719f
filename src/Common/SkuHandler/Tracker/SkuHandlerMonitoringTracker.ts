import { CCasinoSceneManager } from "#CasinoSceneManager";
import { eEventEntityAction, eEventEntityId, SendEventEntityWithCheckMonitoring } from "#Common/Requests/ReportEvents";
import type { SkuAssetData } from "#Common/SkuHandler/SkuAssetData";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";

const WAIT = 5;
const MAX_RECORDS = 10;

/** Reports once for each alias and resolution which file and which text an item was shown with. */
export class SkuHandlerMonitoringTracker {
  action: CAction | null = null;
  /** The alias and the resolution of each item that was reported or is about to be. */
  cache = new Set<string>();
  pull: { alias: string; url: string; path: string; text: string }[] = [];

  track(assets: ReadonlyMap<string, SkuAssetData>, resolveData: readonly SkuAssetResolveData[], resolution: string) {
    for (const { alias, path, iconText } of resolveData) {
      const key = `${alias}_${resolution}`;
      if (this.cache.has(key)) continue;
      this.cache.add(key);
      this.pull.push({ alias: key, url: assets.get(alias)?.getResolutionUrl(resolution) ?? "", path, text: iconText });
    }
    if (this.pull.length > 0) this.start();
  }

  start() {
    if (this.action) return;
    const root = CCasinoSceneManager.Get();
    this.action = ACTION_WAIT_AND_RUN_EVENT(WAIT, root, () => this.send());
    root.AddAction(this.action);
  }

  send() {
    this.clearAction();
    const records = this.pull;
    this.pull = [];
    for (let from = 0; from < records.length; from += MAX_RECORDS) {
      SendEventEntityWithCheckMonitoring(eEventEntityId.eEEId_Monitoring, eEventEntityAction.eEEA_Acquired, {
        extra: { skus: records.slice(from, from + MAX_RECORDS) },
      });
    }
  }

  clearAction() {
    this.action = null;
  }

  clear() {
    this.cache.clear();
  }
}
