import { GetEnumKey, GetTypeBool, GetTypeNumber, GetTypeString, typedReader } from "#Features/Common/typedValues";

/** Reads values out of parsed JSON, as `DataUtils` does, but knows no times. */
export const ParsingUtils = {
  GetTypeNumber,
  GetTypeString,
  GetTypeBool,
  GetEnumKey,
  GetTypeValue: typedReader(),
};
