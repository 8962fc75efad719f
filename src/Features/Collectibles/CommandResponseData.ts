import { failureText, maskSecrets } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";

type ActionType = string | number;

/** What the engine reports of a command; `response` is the server's answer as JSON text. */
export interface CommandResponse {
  name: string;
  response: string;
  gotResponse: boolean;
  finalState: number;
  correctActionTypes?: ActionType[] | null;
  actionTypesWithError?: ActionType[] | null;
  errorInActions: boolean;
  foundActions: boolean;
  correctJson: boolean;
}

/** The outcome of a command, with the types of the server actions that its answer announces. */
export class CommandResponseData {
  readonly name: string;
  /** Null when the answer can't be read. */
  readonly response: any;
  readonly gotResponse: boolean;
  readonly finalState: number;
  readonly correctActionTypes: readonly ActionType[];
  readonly actionTypesWithError: readonly ActionType[];
  readonly errorInActions: boolean;
  readonly foundActions: boolean;
  readonly correctJson: boolean;

  constructor(record: CommandResponse) {
    this.name = record.name;
    this.response = readResponse(record);
    this.gotResponse = record.gotResponse;
    this.finalState = record.finalState;
    this.correctActionTypes = record.correctActionTypes ?? [];
    this.actionTypesWithError = record.actionTypesWithError ?? [];
    this.errorInActions = record.errorInActions;
    this.foundActions = record.foundActions;
    this.correctJson = record.correctJson;
  }

  HasActionWithError(actionType: ActionType): boolean {
    return this.actionTypesWithError.includes(actionType);
  }

  HasCorrectAction(actionType: ActionType): boolean {
    return this.correctActionTypes.includes(actionType);
  }
}

function readResponse({ name, response }: CommandResponse): unknown {
  try {
    return JSON.parse(response);
  } catch (failure) {
    engine.LOG_ERROR(`Wrong response of command ${name} : ${failureText(failure)} : ${maskSecrets(String(response))}`);
    return null;
  }
}
