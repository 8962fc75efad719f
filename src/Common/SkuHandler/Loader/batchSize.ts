import { CCommon } from "#Common/CGameCommon";

const DEFAULT_SIZE = 100;

/** Returns the servers' settings for requests for many assets. */
export function batchConfig(): { batchSize?: number | string } | null {
  return CCommon.GetParamByPath("sku_handler_config,assets,batch");
}

/** How many assets one request may ask for. */
export function batchSize(): number {
  const size = Math.floor(Number(batchConfig()?.batchSize));
  return size > 0 ? size : DEFAULT_SIZE;
}
