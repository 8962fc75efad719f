import { CCommon } from "#Common/CGameCommon";
import type { CExtendedEventsController } from "#GameScene/Game/GameExtended/CExtendedEventsController";
import type { CGameExtended } from "#GameScene/Game/GameExtended/CGameExtended";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";

type Values = Record<string, unknown>;

const valuesOf = (key: string | Values, value: unknown): Values => (typeof key === "string" ? { [key]: value } : key);

/**
 * A part of an extended game that exists only when the game's configuration has an entry for it, under "modules". The
 * entry may be a list; then the conditions pick one of its elements. From the entry the module makes its product.
 */
export class CGameExtendedModule {
  m_game: CGameExtended;
  m_eventsController: CExtendedEventsController;
  /** Makes the product; the constructor of a module sets it. */
  m_createFunc: (() => unknown) | null = null;
  m_condition: Values = {};
  /** What the game passes to the product, such as the number of free spins for a popup. */
  m_inputData: Values = {};
  m_config: any = null;

  constructor(
    modulesFactory: CGameModuleFactory,
    public m_configName: string,
  ) {
    this.m_game = modulesFactory.GetGame();
    this.m_eventsController = modulesFactory.GetEventsController();
    this.Init();
  }

  /** Runs before the constructors of subclasses. */
  Init() {}

  GetGame(): CGameExtended {
    return this.m_game;
  }

  GetEventsController(): CExtendedEventsController {
    return this.m_eventsController;
  }

  // The configuration is kept once it has been found; conditions that come later change nothing

  GetConfig(): any {
    if (!this.m_config) this.ParseConfig();
    return this.m_config;
  }

  GetConfigItemWithDefault(key: string, defaultValue: unknown): any {
    const item = CCommon.GetValueByPath(this.GetConfig(), key);
    return item === undefined ? defaultValue : item;
  }

  ParseConfig() {
    const config = CCommon.GetValueByPath(this.m_game.GetConfigFile(), `modules,${this.m_configName}`);
    const conditions = Object.entries(this.m_condition);
    const isMeant = (entry: unknown) =>
      conditions.every(([key, value]) => CCommon.GetValueByPath(entry, key) === value);
    this.m_config = Array.isArray(config) ? config.find(isMeant) : config;
  }

  // `AddCondition` and `AddInputData` take one value by its key, or a record of them

  SetCondition(condition: Values): this {
    this.m_condition = { ...condition };
    return this;
  }

  AddCondition(key: string | Values, value?: unknown): this {
    Object.assign(this.m_condition, valuesOf(key, value));
    return this;
  }

  SetInputData(data: Values): this {
    this.m_inputData = { ...data };
    return this;
  }

  AddInputData(key: string | Values, value?: unknown): this {
    Object.assign(this.m_inputData, valuesOf(key, value));
    return this;
  }

  GetInputData(): any {
    return this.m_inputData;
  }

  /** A new product with each call; null without configuration. */
  GetObject(): any {
    return this.GetConfig() && this.m_createFunc ? this.m_createFunc() : null;
  }
}
