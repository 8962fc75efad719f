import type { Host } from "#headless/Host";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { Screen } from "./Screen";

/** Seconds after which the visitor gives up. */
const PATIENCE = 30;
/** Seconds between two looks at the screen, which is printed once it looks the same twice in a row. */
const LOOK = 0.1;

/** A player at the terminal: presses what the screen offers, and prints the screen whenever it has stopped changing. */
export class Visitor {
  readonly screen = new Screen(this.host.world);
  private seen = "";
  private printed = "";

  constructor(private readonly host: Host) {}

  /** Waits for a screen until it has been printed. */
  waitFor(name: string) {
    this.lookUntil(() => this.screen.name === name && this.hasRead, `"${name}" never came`);
  }

  /** Presses a button as soon as the player can. */
  press(name: string) {
    const press = () => this.screen.buttons.find((button) => button.name === name)?.press();
    this.lookUntil(press, `Nobody can press "${name}"`);
    this.print(`> ${name}`);
  }

  /** Waits until a screen doesn't change any more. Then the balance has to be the one that the server knows. */
  rest(name: string) {
    let still = 0;
    const isStill = () => {
      // Another screen may come in between: popups without art open and close by themselves.
      still = this.hasRead && this.screen.name === name ? still + 1 : 0;
      return still * LOOK > 1;
    };
    this.lookUntil(isStill, `"${name}" never comes to rest`);
    const { serverBalance } = this.host.get(PlayerAccount);
    if (this.screen.balance !== serverBalance) throw this.complaint(`The server has a balance of ${serverBalance}`);
  }

  private get hasRead(): boolean {
    return this.seen !== "" && this.seen === this.printed;
  }

  private lookUntil(isReached: () => unknown, complaint: string) {
    const { host } = this;
    for (const end = host.world.now + PATIENCE; !isReached(); ) {
      if (host.world.now > end) throw this.complaint(complaint);
      host.advance(LOOK);
      const [failure] = host.takeFailures();
      if (failure) throw failure;
      this.look();
    }
  }

  private look() {
    const before = this.seen;
    this.seen = this.screen.areReelsSpinning ? "" : this.screen.lines.join(`\n${" ".repeat(11)}`);
    if (!this.seen || this.seen !== before || this.seen === this.printed) return;
    this.printed = this.seen;
    this.print(this.seen);
  }

  private print(text: string) {
    console.log(`${this.host.world.now.toFixed(1).padStart(6)} s   ${text}`);
  }

  private complaint(text: string): Error {
    return new Error(`${text}. The screen shows:\n${this.screen.lines.join("\n")}`);
  }
}
