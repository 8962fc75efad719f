/*
 * Passes one named parameter and the last known version to the shared request class, and gives the
 * answer the type of this album's record. That record can be null, so callers must check it first.
 */
import { AlbumRequest } from "#GameScene/Game/Feature/Albums/AlbumRequest";
import type { QuindaraRecord } from "#servers/albums";

/** A command of the second album: "turnpage", "revealfrompurchase", "buypack" or "packsprice". */
export class CQuindaraRequest extends AlbumRequest {
  constructor(command: string, parameterName: string, parameterValue: number | string, lastVersion: number) {
    super(command, parameterName, parameterValue, lastVersion);
  }

  GetResponseQuindara(): QuindaraRecord | null {
    return this.m_responseValue;
  }

  protected override ErrorText(code: number, message: string): string {
    return `ERROR Quindara! code = ${code}, message = ${message}`;
  }
}
