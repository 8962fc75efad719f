import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { DelegatesRegistryBase } from "#Common/SkuDelegates/DelegatesRegistryBase";
import { statics } from "#CorvelFramework/Utils/kept";
import { rebind } from "#CorvelFramework/Utils/rebind";

type Registries = Record<string, DelegatesRegistryBase<any>>;

declare module "#engine/globalObjects" {
  interface Statics {
    skuDelegate?: Registries;
    dynamicDelegate?: Registries;
  }
}

/** The registry under a key. It is made when it is first asked for and outlives a reload of the code. */
export function keptRegistry<Registry extends DelegatesRegistryBase<any>>(
  group: "skuDelegate" | "dynamicDelegate",
  key: string,
  Class: new () => Registry,
): Registry {
  const kept = statics();
  kept[group] ??= {};
  const registries = kept[group];
  if (!registries[key]) {
    registries[key] = new Class();
    CCasinoSceneManager.Get().AddChild(registries[key]);
  }
  const registry = registries[key] as Registry;
  return registry.constructor.name === Class.name ? rebind(registry, Class) : registry;
}
