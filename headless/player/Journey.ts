import { EngineObject } from "../scene/EngineObject";

/** A message of the player's journey, until a subscriber has dealt with it. */
export class JourneyMessage extends EngineObject {
  protected wasDeleted() {}
}

/** Brings the messages of the player's journey to its subscribers. */
export class Journey extends EngineObject {
  readonly onMessage = this.handlers<[JourneyMessage, string]>();

  /** Delivers a message from the servers. The subscriber that consumes the message deletes it. */
  deliver(payload: unknown): JourneyMessage {
    const message = new JourneyMessage(this.world);
    this.onMessage.run(message, JSON.stringify(payload));
    return message;
  }

  protected wasDeleted() {}
}
