import { HandlerList } from "../scene/HandlerList";
import type { World } from "../World";
import { PlayerAccount, type SocialLogin } from "./PlayerAccount";

/** Seconds for which a sign-in page stays open. */
const SECONDS = 1;

/** The pages of other services on which the player signs in. */
export class SignIn {
  isAppleConnected = false;
  readonly onAppleLogin: HandlerList;
  readonly onAppleLogout: HandlerList;
  readonly facebookPermissions = new Set<string>();
  /** The reason with which the Lumbrix page will close; 0 when the player signs in there. */
  lumbrixCloseReason = 0;

  constructor(private readonly world: World) {
    this.onAppleLogin = new HandlerList(world.root);
    this.onAppleLogout = new HandlerList(world.root);
  }

  setApple(isConnected: boolean) {
    this.world.later(() => {
      this.isAppleConnected = isConnected;
      (isConnected ? this.onAppleLogin : this.onAppleLogout).run();
    }, SECONDS);
  }

  /** Shows a sign-in page until it closes. The player has signed in on it if `closeReason` is 0. */
  connect(login: SocialLogin, closeReason: number, callback: () => void) {
    this.world.later(() => {
      if (closeReason === 0) this.world.get(PlayerAccount).addLogin(login);
      callback();
    }, SECONDS);
  }
}
