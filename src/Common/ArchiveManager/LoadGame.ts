import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrapOnly } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";

/** What a package says of its game, as far as the client reads it. */
export interface GameConfiguration {
  /** The name that players see. */
  description?: string;
  orientation?: string | number;
  engine_id?: number;
}

/** The package of one slot game: it can be played when it is both loaded and unzipped. */
export class CLoadGame {
  readonly proxy: CProxy;

  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrapOnly("CLoadGame");
    this.proxy = arg;
  }

  get engineHandle(): Handle {
    return this.proxy.Get()!;
  }

  /** Download and unpacking together, from 0 to 100. */
  GetCommonPercent(): number {
    return engine.JsLoadGame_GetCommonPercent(this.engineHandle);
  }

  /** The lowest version of the client that runs the game. */
  GetMinVer(): string {
    return engine.JsLoadGame_GetMinVer(this.engineHandle);
  }

  ReadyToPlay(): boolean {
    return engine.JsLoadGame_ReadyToPlay(this.engineHandle);
  }

  GetIsRemoved(): boolean {
    return engine.JsLoadGame_GetIsRemoved(this.engineHandle);
  }

  SetIsRemoved(value: boolean) {
    engine.JsLoadGame_SetIsRemoved(this.engineHandle, value);
  }

  GetIsLoaded(): boolean {
    return engine.JsLoadGame_GetIsLoaded(this.engineHandle);
  }

  GetIsUnzipped(): boolean {
    return engine.JsLoadGame_GetIsUnzipped(this.engineHandle);
  }

  StopLoad(stopIndicator = true) {
    engine.JsLoadGame_StopLoad(this.engineHandle, stopIndicator);
  }

  StopUnzip() {
    engine.JsLoadGame_StopUnzip(this.engineHandle);
  }

  /** Lets the engine try again after too many failures. */
  ResetNumTriesDownload() {
    engine.JsLoadGame_ResetNumTriesDownload(this.engineHandle);
  }

  DeleteGame() {
    engine.JsLoadGame_DeleteGame(this.engineHandle);
  }

  SetFinishUnzipCallback(obj: CNode, handler: () => void) {
    engine.JsLoadGame_SetFinishUnzipCallback(this.engineHandle, handleOf(obj), handler);
  }

  ResetUpdateTimer() {
    engine.JsLoadGame_ResetUpdateTimer(this.engineHandle);
  }

  Getconfig(): GameConfiguration {
    return JSON.parse(engine.JsLoadGame_Getconfig(this.engineHandle));
  }

  /** Whether players don't get to see the game. */
  IsHidden(): boolean {
    return engine.JsLoadGame_IsHidden(this.engineHandle);
  }
}
