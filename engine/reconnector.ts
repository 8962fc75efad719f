import type { Handle } from "./values";

/** Repeats a failed exchange with a server, until it succeeds or there have been too many attempts. */
export interface ReconnectorOperations {
  /** `data` is the configuration as JSON text; `resend` starts the exchange again. */
  JsReconnector_Create(data: string, listener: Handle, resend: () => void): Handle;
  /** Returns whether there will be another attempt. */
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
