import { engine } from "#engine";
import { Files } from "../files/Files";
import { EngineNode } from "../scene/EngineNode";
import { CollectibleFeature, type FeatureInfo, FeatureStatus } from "./CollectibleFeature";

/** The manager of the collectible features: it starts those that servers name and the client has a delegate for. */
export class CollectibleFeatures extends EngineNode {
  readonly running = new Map<number, CollectibleFeature>();

  /** Starts a feature, whose data reach its delegate in a later frame. Returns null if the client has no delegate. */
  start(typeId: number, info: FeatureInfo = {}, promoVersion = ""): CollectibleFeature | null {
    this.end(typeId);
    const Delegate = delegateClass(typeId, promoVersion);
    if (!Delegate) {
      this.world.missing.add(`no delegate for collectible features of the type ${typeId}`);
      return null;
    }
    const feature = new CollectibleFeature(this.world);
    feature.typeId = typeId;
    feature.clientVersion = this.clientVersion(typeId);
    feature.take(info);
    this.addChild(feature);
    this.running.set(typeId, feature);

    const { client } = feature.delegate;
    client.active = this.world.guard(() => new Delegate()) ?? null;
    client.call("SetCppObject", feature.delegate);
    client.call("OnFeatureCreate");
    this.world.later(this.world.heardBy(feature, () => feature.initialize()));
    return feature;
  }

  end(typeId: number) {
    const feature = this.running.get(typeId);
    this.running.delete(typeId);
    feature?.delete();
    feature?.delegate.delete();
  }

  isActiveForExternal(typeId: number): boolean {
    return this.running.get(typeId)?.delegate.client.call("IsFeatureActiveForExternal") === true;
  }

  /** Reports to all delegates that the resources for rewards of features have been downloaded. */
  tellMarketingResources() {
    for (const { delegate, status } of [...this.running.values()]) {
      delegate.client.call("LoadedDefaultMmResources", status === FeatureStatus.eCFS_Running);
    }
  }

  private clientVersion(typeId: number): string {
    const versions: { featureTypeId: number; client_ver: string }[] = JSON.parse(
      this.world.get(Files).read("Data/Collectibles/js_versions.json") || "[]",
    );
    return versions.find(({ featureTypeId }) => featureTypeId === typeId)?.client_ver ?? "";
  }
}

/** Returns the delegate for this version of the promotion, or else the one for all versions. */
function delegateClass(typeId: number, promoVersion: string) {
  const classes = engine.global_objects.collectibles;
  return classes?.[`${typeId}_${promoVersion}`] ?? classes?.[typeId];
}
