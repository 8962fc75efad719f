import { callClient } from "../callClient";
import { EnginePopup } from "../popups/EnginePopup";
import { BelowState, PopupQueue, Priority } from "../popups/PopupQueue";
import type { World } from "../World";

/** A message as the marketing servers send it; the client reads further members. */
export interface InApp {
  /** A member of `ePromoTrigger`. */
  trigger: number;
  type?: string;
  [member: string]: unknown;
}

interface Message {
  /** The path of the popup's composition. */
  path: string;
  /** The path of the message's downloaded art. */
  artPath: string;
  inApp: InApp;
}

/** Shows the messages of the marketing servers, each until the client has marked its trigger as viewed. */
export class InAppMessages {
  readonly messages = new Map<number, Message>();
  readonly viewed = new Set<number>();
  readonly deepLinks = new Map<number, string>();

  constructor(private readonly world: World) {}

  /** Keeps a message that has arrived from the marketing servers, with the path of its art. */
  receive(path: string, inApp: InApp, artPath = "") {
    this.messages.set(inApp.trigger, { path, artPath, inApp });
  }

  /** Shows the message for the trigger, unless a feature shows it itself. Returns false if nobody shows one. */
  show(trigger: number): boolean {
    const message = this.messages.get(trigger);
    if (!message || this.viewed.has(trigger)) return false;
    const { path, artPath, inApp } = message;
    const question = JSON.stringify({ data: inApp });
    if (callClient(this.world, "inAppManager", "CheckExternalSupportType", question)) return true;

    const popup = new EnginePopup(this.world);
    const promotion = JSON.stringify({ fileName: artPath, extraData: inApp });
    const isMade = callClient(this.world, "PromoInAppPopup", "CreateInternalInAppPopup", path, promotion, popup);
    if (isMade) this.world.get(PopupQueue).add(popup, { below: BelowState.pause, priority: Priority.normal });
    else popup.delete();
    return Boolean(isMade);
  }
}
