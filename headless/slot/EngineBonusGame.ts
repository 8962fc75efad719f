import type { BonusGameCalls } from "#engine/client";
import { Action, EngineRequest } from "../network/EngineRequest";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";
import type { EngineSound } from "../sound/EngineSound";
import { CHOICE_ADDRESS, type ChoiceAnswer } from "./protocol";
import { SlotMachines } from "./SlotMachines";

/** A bonus game with levels. Each choice of the player goes to the server. */
export class EngineBonusGame extends EngineSprite {
  declare readonly client: ClientObjects<BonusGameCalls>;
  level = 0;
  /** The coins that the whole game has won so far, and those of the last choice. */
  win = 0;
  currentWin = 0;
  sound: EngineSound | null = null;
  private isOver = false;

  begin(level: number) {
    this.step("Init", () => this.init(level), level);
    this.step("LoadLevel", () => {});
    this.step("LoadSounds", () => this.startSound());
  }

  init(level: number) {
    this.level = level;
  }

  startSound() {
    this.sound?.play();
  }

  choose(item: number) {
    const { game } = this.world.get(SlotMachines);
    const call = { gameId: game?.machine.gameId, bonusToken: game?.spin.data.bonusCode, level: this.level, item };
    const settings = { action: Action.eRA_POST, postServer: CHOICE_ADDRESS, url: JSON.stringify(call) };
    const request = Object.assign(new EngineRequest(this.world), settings);
    const text = () => request.response ?? "";
    request.setResponder("success", this, () => this.step("ParseJsonResponse", () => this.read(text()), text()));
    request.setResponder("error", this, () => game?.showConnectionError());
    request.send();
  }

  read(response: string) {
    const { win, end, level = this.level }: ChoiceAnswer = JSON.parse(response);
    this.level = level;
    this.currentWin = win;
    this.win += win;
    this.isOver = end === "game";
    if (end) this.step("EndOfBonusLevel", () => this.endLevel());
  }

  endLevel() {
    if (this.isOver) this.world.get(SlotMachines).scene?.endBonusGame(this.win);
    else this.begin(this.level + 1);
  }
}
