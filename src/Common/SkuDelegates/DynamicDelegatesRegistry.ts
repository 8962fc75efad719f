import type { DelegatesRegistryBase } from "#Common/SkuDelegates/DelegatesRegistryBase";
import { keptRegistry } from "#Common/SkuDelegates/keptRegistry";

/** Registries for other ids than those of SKUs. */
export class DynamicDelegatesRegistry {
  /** Who asks first for a name decides on the class. */
  static Get<Registry extends DelegatesRegistryBase<any>>(name: string, registryClass: new () => Registry): Registry {
    return keptRegistry("dynamicDelegate", name, registryClass);
  }
}
