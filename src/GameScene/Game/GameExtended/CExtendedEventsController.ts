import type { CNode } from "#CorvelFramework/CNode";
import { JEvent, type JEventCallback, raiseForAll } from "#CorvelFramework/JEvent";
import { dassert } from "#CorvelFramework/Utils/LO";
import type { CGameExtended } from "#GameScene/Game/GameExtended/CGameExtended";

/**
 * The events of one extended game, by number. The game announces on it what the engine asks of it (`EGameExEvents`);
 * modules listen, and may register events of their own. What nobody has registered is neither heard nor raised.
 */
export class CExtendedEventsController {
  m_registeredEvents = new Map<number, JEvent>();

  constructor(public m_game: CGameExtended) {}

  /** A second registration replaces the first one, whose listeners hear nothing more. */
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
