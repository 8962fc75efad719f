import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrapOnly } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** How an outcome is reported: one row of an error table. */
interface ErrorEntry {
  errorId: number;
  severity: number;
  description: string;
  domain: string;
}

type ErrorTable<Event extends string> = Readonly<Record<Event, ErrorEntry>>;

/**
 * Repeats one exchange with a server. Callers report every failure and every success together with the row of an error
 * table; the engine decides whether and when the exchange is started again.
 */
export class Reconnector extends CNode {
  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrapOnly("Reconnector");
    super(arg);
  }

  /** `func` starts the exchange again. */
  static Create(data: unknown, node: CNode, func: () => void): Reconnector {
    return new Reconnector(new CProxy(engine.JsReconnector_Create(JSON.stringify(data), handleOf(node), func)));
  }

  /** Reports a failure; returns whether there will be another attempt. */
  TryReconnect<Event extends string>(obj: ErrorTable<Event>, event: Event, message: string): boolean {
    const { errorId, severity, description, domain } = obj[event];
    return engine.JsReconnector_TryReconnect(this.engineHandle, errorId, severity, description, domain, message);
  }

  SuccessConnect<Event extends string>(obj: ErrorTable<Event>, event: Event, message: string, onlyForInfinity = true) {
    const { errorId, severity, description, domain } = obj[event];
    engine.JsReconnector_SuccessConnect(
      this.engineHandle,
      errorId,
      severity,
      description,
      domain,
      message,
      onlyForInfinity,
    );
  }
}
