/**
 * What has happened in a collectible feature. The servers send it unasked, or in the `actions` of the answer to a
 * command. What has no comment is read only by the module of the feature.
 */
export interface ActionStructure {
  /** If missing, the action is ignored. */
  payload: {
    /** What has happened. Each feature has its own numbers. */
    type: number;
    featureStructureId: number;
    attributes: {
      /** The feature's revision after the action. If it rises by more than 1, engines ask for all data. */
      revision: number;
      [attribute: string]: any;
    };
    [key: string]: any;
  };
  /** Why the command has failed. The feature doesn't get the action then. */
  error?: any;
  on_client_origin?: any;
  on_client_kns_id?: any;
  timeStamp?: number;
  /** Read if `timeStamp` is missing. */
  timestamp?: number;
}
