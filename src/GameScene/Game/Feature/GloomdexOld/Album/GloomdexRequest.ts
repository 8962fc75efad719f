import { CGloomdexRequest as LaterRequest } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexRequest";

/** A command that travels in its address. */
export class CGloomdexRequest extends LaterRequest {
  constructor(command: string, paramType: string, paramCount: number | string, last_version: number) {
    super(command, paramType, paramCount, last_version, false);
  }

  protected override ErrorText(code: number, message: string): string {
    return `ERROR Gloomdex! code = ${code}message = ${message}`;
  }
}
