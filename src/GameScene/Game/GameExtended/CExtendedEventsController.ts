import type { CNode } from "#CorvelFramework/CNode";
import { JEvent, type JEventCallback, raiseForAll } from "#CorvelFramework/JEvent";
import { dassert } from "#CorvelFramework/Utils/LO";
import type { CGameExtended } from "#GameScene/Game/GameExtended/CGameExtended";

/**
 * The events of one extended game, by number. The game raises those of `EGameExEvents` when the engine calls its steps;
 * modules listen, and may register events of their own. Listening to any other event, or raising it, does nothing.
 */
export class CExtendedEventsController {
  m_registeredEvents = new Map<number, JEvent>();

  constructor(public m_game: CGameExtended) {}

  /** A second registration replaces the first one, whose listeners are no longer called. */
  RegisterEvent(eventId: number) {
    dassert(!this.GetEvent(eventId), `Event with ${eventId} already registered`);
    this.m_registeredEvents.set(eventId, new JEvent(this.m_game));
  }

  GetEvent(eventId: number): JEvent | null {
    return this.m_registeredEvents.get(eventId) ?? null;
  }

  RunEvent(eventId: number, data: unknown = null) {
    raiseForAll(this.GetEvent(eventId), data);
  }

  AddListener(eventId: number, node: CNode, listener: JEventCallback) {
    this.GetEvent(eventId)?.AddEventListener(node, listener);
  }
}
