import { CCommon } from "#Common/CGameCommon";
import {
  GetEnumKey,
  GetTypeBool,
  GetTypeNumber,
  GetTypeString,
  type TypedValue,
  typedReader,
} from "#Features/Common/typedValues";

/** The end of November 2999: a greater time is meant in milliseconds. */
const MAX_TIMESTAMP_SECONDS = 32500915200;
/** The start of 2021: a smaller time counts from now. */
const MIN_TIMESTAMP_SECONDS = 1609459200;

/** Reads a point in time, and returns it in seconds. */
function GetTypeTime(value: unknown): TypedValue<number> {
  const time = GetTypeNumber(value);
  if (!time.isValid) return time;
  if (time.value > MAX_TIMESTAMP_SECONDS) time.value = Math.ceil(time.value / 1000);
  else if (time.value < MIN_TIMESTAMP_SECONDS) time.value += CCommon.Get().GetServerTime();
  return time;
}

/** Reads the settings of features out of parsed JSON. `GetTypeValue` also knows the type "time". */
export const DataUtils = {
  MAX_TIMESTAMP_SECONDS,
  MIN_TIMESTAMP_SECONDS,
  GetTypeTime,
  GetTypeNumber,
  GetTypeString,
  GetTypeBool,
  GetEnumKey,
  GetTypeValue: typedReader({ time: GetTypeTime }),
};
