import type { StorefrontOperations } from "#engine/storefront";
import type { World } from "../World";
import { Storefront } from "./Storefront";

export function storefrontOperations(world: World): StorefrontOperations {
  const storefront = world.get(Storefront);

  return {
    JsKezManager_GetEndpoints: () => storefront.endpoints && JSON.stringify(storefront.endpoints),
  };
}
