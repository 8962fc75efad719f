import { engine, type Handle } from "#engine";
import type { ActionStructure } from "#servers/collectibles";

/** One server action of a collectible feature, as it was when the engine handed it over. */
export class CCollectibleAction {
  readonly m_structure: ActionStructure;

  constructor(handle: Handle | null) {
    if (!handle) throw "Wrong argument value, should be not null!";
    this.m_structure = JSON.parse(engine.JsCollectibleAction_GetStructure(handle));
  }

  GetType(): number {
    return this.m_structure.payload.type;
  }

  GetPayload(): ActionStructure["payload"] {
    return this.m_structure.payload;
  }

  GetAttributes(): ActionStructure["payload"]["attributes"] {
    return this.m_structure.payload.attributes;
  }

  GetRevision(): number {
    return this.m_structure.payload.attributes.revision;
  }

  GetFeaturePromoId(): number {
    return this.m_structure.payload.featureStructureId;
  }

  GetOrigin(): any {
    return this.m_structure.on_client_origin;
  }

  GetKnsId(): any {
    return this.m_structure.on_client_kns_id;
  }

  GetTimeStamp(): number {
    const time = this.m_structure.timeStamp ?? this.m_structure.timestamp;
    if (time === undefined) engine.LOG("Collectible action has not timestamp parameter!");
    return time ?? 0;
  }

  GetJsonStructure(): ActionStructure {
    return this.m_structure;
  }
}
