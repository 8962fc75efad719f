import { EngineSprite } from "../scene/EngineSprite";
import { PlayerAccount } from "./PlayerAccount";

const SECONDS = 1;

/** One login of the player. It is deleted when it is done. */
export class LoginProcess extends EngineSprite {
  readonly onFinished = this.handlers();
  private isRunning = false;

  authenticate() {
    if (this.isRunning) return;
    this.isRunning = true;
    this.world.later(() => this.finish(), SECONDS);
  }

  private finish() {
    if (this.isDeleted) return;
    this.world.get(PlayerAccount).signIn();
    this.onFinished.run();
    this.delete();
  }
}
