import type { ResourceId } from "#engine/resourceStore";

/** The engine's description of one resource. */
export interface ResourceDescription {
  m_url: string;
  m_id: ResourceId;
  m_path: string;
  m_fileName: string;
  m_revision: number | string;
  m_isLoaded: boolean;
  m_isFromComposite: boolean;
}

/** One downloadable resource, as it was when the engine described it. */
export class CResourceBase {
  readonly m_url: string;
  readonly m_id: ResourceId;
  readonly m_path: string;
  readonly m_fileName: string;
  readonly m_revision: number;
  readonly m_isLoaded: boolean;
  readonly m_isFromComposite: boolean;

  constructor(description: ResourceDescription) {
    this.m_url = description.m_url;
    this.m_id = description.m_id;
    this.m_path = description.m_path;
    this.m_fileName = description.m_fileName;
    this.m_revision = Number.parseInt(String(description.m_revision), 10);
    this.m_isLoaded = description.m_isLoaded;
    this.m_isFromComposite = description.m_isFromComposite;
  }

  get url(): string {
    return this.m_url;
  }

  get id(): ResourceId {
    return this.m_id;
  }

  get path(): string {
    return this.m_path;
  }

  get fileName(): string {
    return this.m_fileName;
  }

  get revision(): number {
    return this.m_revision;
  }

  get isLoaded(): boolean {
    return this.m_isLoaded;
  }

  /** Whether another resource lists this one. */
  get isFromComposite(): boolean {
    return this.m_isFromComposite;
  }
}
