import { createHash } from "node:crypto";
import { type Context, createContext, runInContext } from "node:vm";
import type { ContainerCalls } from "#engine/webContainers";

interface WebRequest {
  address: string;
  headers: Record<string, string>;
}

/** What the network has at an address. */
interface WebAnswer {
  text?: string;
  status?: number;
  statusText?: string;
  /** Milliseconds on the way. */
  delay?: number;
}

/**
 * The script context in which a host runs its slot-machine containers. It has nothing of the engine, only parts of a
 * browser, such as a network and a console.
 */
export class WebContext {
  /** The lines of the console, each after its level, as in "error: no connection". */
  readonly log: string[] = [];
  readonly requests: WebRequest[] = [];
  /** What the network answers, by address. Any other address can't be reached. */
  readonly answers = new Map<string, WebAnswer>();
  /** The time of the context, in milliseconds. */
  private now = 0;
  private readonly context: Context;

  constructor() {
    const write =
      (level: string) =>
      (...values: unknown[]) =>
        void this.log.push(`${level}: ${values.join("")}`);
    this.context = createContext({
      console: { info: write("info"), error: write("error") },
      fetch: (address: string, options: { headers?: Record<string, string> } = {}) =>
        this.fetch({ address, headers: options.headers ?? {} }),
      crypto,
      TextEncoder,
    });
    this.run<DateConstructor>("Date").now = () => this.now;
  }

  /** Runs code and returns its value. */
  run<T = any>(code: string): T {
    return runInContext(code, this.context);
  }

  /** Calls a function of the client, as the host does. */
  call<Name extends keyof ContainerCalls>(name: Name, ...args: Parameters<ContainerCalls[Name]>): void {
    this.run(name)(...args);
  }

  private async fetch(request: WebRequest): Promise<Response> {
    this.requests.push(request);
    const answer = this.answers.get(request.address);
    if (!answer) throw new Error("no connection");
    const { text = "", delay = 0, ...head } = answer;
    this.now += delay;
    return new Response(text, head);
  }
}

export function sha256(text: string): string {
  return createHash("sha256").update(text).digest("hex");
}
