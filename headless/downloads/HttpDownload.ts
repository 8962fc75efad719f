import { Server } from "../network/Server";
import { EngineObject } from "../scene/EngineObject";

export const Result = { eHDR_Success: 1, eHDR_StatusCode: 2 } as const;

/** Asks one address over HTTP how large its file is. */
export class HttpDownload extends EngineObject {
  url = "";
  /** One of `Result`; 0 as long as no server has answered. */
  result = 0;
  status = 0;
  size = 0;
  readonly onComplete = this.handlers();
  private callOff = () => {};

  detectSize() {
    this.callOff();
    const call = { method: "GET", address: this.url, body: "" } as const;
    this.callOff = this.world.get(Server).send(call, ({ json, text = JSON.stringify(json) ?? "", status, failure }) => {
      this.status = failure ? 0 : (status ?? 200);
      this.size = Buffer.byteLength(text ?? "");
      if (!failure) this.result = this.status < 300 ? Result.eHDR_Success : Result.eHDR_StatusCode;
      this.onComplete.run();
    });
  }

  protected override wasDeleted() {
    this.callOff();
  }
}
