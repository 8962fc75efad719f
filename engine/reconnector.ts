import type { Handle } from "./values";

/** Repeats an exchange with a server that keeps failing. */
export interface ReconnectorOperations {
  /** `data` is the configuration as JSON text; `resend` starts the exchange again. */
  JsReconnector_Create(data: string, listener: Handle, resend: () => void): Handle;
  /** Answers whether there will be another attempt. */
  JsReconnector_TryReconnect(
    reconnector: Handle,
    errorId: number,
    severity: number,
    description: string,
    domain: string,
    message: string,
  ): boolean;
  JsReconnector_SuccessConnect(
    reconnector: Handle,
    errorId: number,
    severity: number,
    description: string,
    domain: string,
    message: string,
    onlyForInfinity: boolean,
  ): void;
}
