import { CGloomdexRequest as LaterRequest } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexRequest";

/** Sends the command in the address of the request, and not in its body. */
export class CGloomdexRequest extends LaterRequest {
  constructor(command: string, paramType: string, paramCount: number | string, last_version: number) {
    super(command, paramType, paramCount, last_version, false);
  }

  protected override ErrorText(code: number, message: string): string {
    return `ERROR Gloomdex! code = ${code}message = ${message}`;
  }
}
