import { GetEnumKey, GetTypeBool, GetTypeNumber, GetTypeString, typedReader } from "#Features/Common/typedValues";

/** Reads values out of parsed JSON, as `DataUtils` does, but without the type "time". */
export const ParsingUtils = {
  GetTypeNumber,
  GetTypeString,
  GetTypeBool,
  GetEnumKey,
  GetTypeValue: typedReader(),
};
