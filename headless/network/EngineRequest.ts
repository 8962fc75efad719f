import type { GatewayRequestCalls, RequestCalls } from "#engine/client";
import { Files } from "../files/Files";
import { PlayerAccount } from "../player/PlayerAccount";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import { type Answer, type Call, Server } from "./Server";

export const Action = { eRA_GET: 0, eRA_POST: 1, eRA_DELETE: 2 } as const;
export const FinishType = { eRFT_gotResponse: 1, eRFT_connectionTimeout: 2, eRFT_noConnection: 3 } as const;

const METHODS: Call["method"][] = ["GET", "POST", "DELETE"];

/** One request, from its configuration to the one responder that is called at its end. */
export class EngineRequest extends EngineNode {
  declare readonly client: ClientObjects<RequestCalls>;
  url = "";
  postServer = "";
  action: number = Action.eRA_GET;
  readonly tokens = new Set<"sessionToken" | "kezSessionToken">();
  /** Whether the client gets the answer with any HTTP status, and judges that itself. */
  takesAnyStatus = false;
  isDeletedWhenDone = true;
  retry = { count: 0, delay: 0, limit: 0 };

  finalState = 0;
  status = 0;
  response: string | null = null;
  error = { message: "", code: 0 };
  /** What the engine itself does with a good answer before the client gets it. Returning false fails the request. */
  accept: (text: string) => unknown = () => true;

  private readonly onSuccess = this.handlers();
  private readonly onError = this.handlers();
  private sentAt: number | null = null;
  private callOff = () => {};

  /** Sets the responder of a kind in place of the earlier one. */
  setResponder(kind: "success" | "error", listener: EngineObject, callback: () => void) {
    const responders = kind === "success" ? this.onSuccess : this.onError;
    responders.clear();
    responders.add(listener, callback);
  }

  send() {
    if (this.sentAt !== null) return;
    this.sentAt = this.world.now;
    this.attempt();
  }

  /** The request as the servers get it. */
  protected get outgoing(): Call {
    const method = METHODS[this.action] ?? "GET";
    const [address, body] = method === "POST" ? [this.postServer, this.url] : [this.url, ""];
    const player = this.world.get(PlayerAccount);
    const tokens = [...this.tokens].map((name) => player[name]);
    return { method, address, body, ...(tokens.length && { tokens }) };
  }

  /** Hands the answer to the client object, if there is one; returns whether the answer can be used. */
  protected parse(): boolean {
    const isAccepted = this.world.guard(() => this.accept(this.response ?? "")) !== false;
    return isAccepted && Boolean(this.step("ParseResponse", () => true));
  }

  protected override wasDeleted() {
    this.callOff();
    super.wasDeleted();
  }

  private attempt() {
    this.callOff = this.world.get(Server).send(this.outgoing, (answer) => this.receive(answer));
  }

  private receive(answer: Answer) {
    if (answer.failure && this.mayRetry) {
      this.retry.count--;
      this.callOff = this.world.later(() => this.attempt(), this.retry.delay);
      return;
    }
    const isSuccess = answer.failure ? this.fail(answer.failure) : this.read(answer);
    (isSuccess ? this.onSuccess : this.onError).run();
    if (this.isDeletedWhenDone) this.delete();
  }

  private get mayRetry() {
    const { count, delay, limit } = this.retry;
    return count > 0 && (!limit || this.world.now + delay - (this.sentAt ?? 0) <= limit);
  }

  private fail(failure: "timeout" | "no connection") {
    this.finalState = FinishType[failure === "timeout" ? "eRFT_connectionTimeout" : "eRFT_noConnection"];
    this.response = "error";
    this.error = { message: failure, code: -1 };
    return false;
  }

  private read({ json, text = JSON.stringify(json) ?? "", status = 200 }: Answer) {
    this.finalState = FinishType.eRFT_gotResponse;
    this.response = text;
    this.status = status;
    if (this.takesAnyStatus || (status >= 200 && status < 300)) return this.parse();
    this.error = { message: `HTTP ${status}`, code: status };
    return false;
  }
}

/** A request to the service gateway. Its client object validates the answer before the answer is parsed. */
export class GatewayRequest extends EngineRequest {
  declare readonly client: ClientObjects<GatewayRequestCalls>;
  base = "https://gateway.local";
  service = "";
  params: Record<string, string> = {};
  body = "";
  isValid = false;

  protected override get outgoing(): Call {
    const path = `${this.base.replace(/\/$/, "")}/${this.service.replace(/^\//, "")}`;
    const query = new URLSearchParams(this.params).toString();
    return { ...super.outgoing, address: query ? `${path}?${query}` : path, body: this.body };
  }

  protected override parse() {
    this.isValid = Boolean(this.step("Internal_ValidateResponse", () => true, this.response ?? ""));
    return this.isValid && super.parse();
  }
}

/** Downloads one image: the file is there before the responder runs. */
export class ImageRequest extends EngineRequest {
  path = "";
  override accept = (picture: string) => this.world.get(Files).write(this.path, picture);
}
