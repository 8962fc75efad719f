/*
 * Listens for the game's `ee_InitParse` event and holds on to the paytable it carries, so that
 * `GetPaytableinit` can return it later, or null if none has come yet.
 */
import { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";
import { EGameExEvents } from "#GameScene/Game/GameExtended/EGameExEvents";

/** Keeps the server's latest description of the paytable for `CreatePayTable`. */
export class CExtendedModuleCDynamicPaytable extends CGameExtendedModule {
  m_paytableInit: unknown = null;

  constructor(modulesFactory: CGameModuleFactory) {
    super(modulesFactory, "dynamic_paytable");
    this.m_eventsController.AddListener(EGameExEvents.ee_InitParse, this.m_game, (data) => this.InitParse(data));
  }

  InitParse(data?: { paytable?: unknown }) {
    // Data without a paytable leaves the earlier one in place.
    if (data?.paytable) this.m_paytableInit = data.paytable;
  }

  GetPaytableinit(): unknown {
    return this.m_paytableInit;
  }
}
