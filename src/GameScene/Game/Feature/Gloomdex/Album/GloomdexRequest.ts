/*
 * Gives the shared album request a typed way to read its response, which may be null, and its own
 * error text.
 */
import { AlbumRequest } from "#GameScene/Game/Feature/Albums/AlbumRequest";
import type { AlbumRecord } from "#servers/albums";

/** A command of the first album. */
export class CGloomdexRequest extends AlbumRequest {
  GetResponseGloomdex(): AlbumRecord | null {
    return this.m_responseValue;
  }

  protected override ErrorText(code: number, message: string): string {
    return `ERROR Gloomdex! code = ${code}, message = ${message}`;
  }
}
