import type { DelegatesRegistryBase } from "#Common/SkuDelegates/DelegatesRegistryBase";
import { keptRegistry } from "#Common/SkuDelegates/keptRegistry";

/** Registries for other ids than those of SKUs. */
export class DynamicDelegatesRegistry {
  /** Returns the registry with that name. The first call for a name makes it, as a `registryClass`. */
  static Get<Registry extends DelegatesRegistryBase<any>>(name: string, registryClass: new () => Registry): Registry {
    return keptRegistry("dynamicDelegate", name, registryClass);
  }
}
