import { CLoader } from "#CLoader";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpritePhotoshop } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import { CControlPanel } from "#GameScene/Game/ControlPanel/CControlPanel";
import { CSpin } from "#GameScene/Game/CSpin";
import { CLinesManager } from "#GameScene/Game/LinesManager/CLinesManager";
import type { CRollsManager } from "#GameScene/Game/RollsManager/CRollsManager";

/** The parts of the running game, wrapped once, and what the server sent for it, parsed once. */
export class CGameParts extends CSprite {
  m_spinDataOptimizEnabled = true;
  m_savedSpinResponseJson: any = null;
  m_spin_internal: CSpin | null = null;
  m_skin: CSpritePhotoshop | null = null;
  m_configFile: any = null;
  m_linesManager: CLinesManager | null = null;
  m_rollsManager: CRollsManager | null = null;
  m_controlPanel: CControlPanel | null = null;

  GetSpin(): CSpin {
    if (!this.m_spin_internal) {
      this.m_spin_internal = new CSpin(new CProxy(engine.JsGameGetSpin(this.engineHandle)));
      this.m_spin_internal.SetSpinDataOptimizEnabled(this.m_spinDataOptimizEnabled);
    }
    return this.m_spin_internal;
  }

  get m_spin(): CSpin {
    return this.GetSpin();
  }

  GetSkin(): CSpritePhotoshop {
    this.m_skin ??= new CSpritePhotoshop(new CProxy(engine.JsGameGetSkin(this.engineHandle)));
    return this.m_skin;
  }

  /** The game's configuration. */
  GetConfigFile(): any {
    if (!this.m_configFile) {
      const text = engine.JsGameGetConfigFile(this.engineHandle);
      engine.LOG(`GetConfigFile:\n${text}`);
      this.m_configFile = JSON.parse(text);
    }
    return this.m_configFile;
  }

  get m_loader(): CLoader | null {
    return wrap(CLoader, engine.JsGameGetLoader(this.engineHandle));
  }

  // Pay lines, panel and reels

  GetLinesManager(): CLinesManager {
    this.m_linesManager ??= new CLinesManager(new CProxy(engine.JsGameGetLinesManager(this.engineHandle)), false);
    return this.m_linesManager;
  }

  InitLinesManager() {
    this.m_linesManager = new CLinesManager(new CProxy(engine.JsGameInitLinesManager(this.engineHandle)));
  }

  /** Tells the engine only; `GetLinesManager` goes on answering the manager that it has. */
  SetLinesManager(linesManager: CLinesManager): boolean {
    return engine.JsGameSetLinesManager(this.engineHandle, linesManager.engineHandle);
  }

  GetControlPanel(): CControlPanel | null {
    this.m_controlPanel ??= wrap(CControlPanel, engine.JsGameGetControlPanel(this.engineHandle));
    return this.m_controlPanel;
  }

  /** The manager that this game has made for the engine; null before that. */
  GetRollsManager(): CRollsManager | null {
    return this.m_rollsManager;
  }

  // What the server sent

  /** The whole answer to the current spin. */
  get m_spinResponseJson(): any {
    if (!this.m_spinDataOptimizEnabled) return JSON.parse(engine.JsGameGetSpinResponseJson(this.engineHandle));
    this.m_savedSpinResponseJson ??= JSON.parse(engine.JsGameGetSpinResponseJson(this.engineHandle));
    return this.m_savedSpinResponseJson;
  }

  set m_spinResponseJson(value: unknown) {
    this.m_savedSpinResponseJson = value;
    engine.JsGameSetSpinResponseJson(this.engineHandle, JSON.stringify(value));
  }

  /** Drops what was kept of the last answer. The engine calls it as soon as a new one is there. */
  ResetSpinResponseJson() {
    this.m_savedSpinResponseJson = null;
    this.ResetWheels();
  }

  /** The game information of the current spin, parsed anew on every read. */
  get m_gameInfo(): any {
    return JSON.parse(engine.JsGameGetSpinGameInfo(this.engineHandle));
  }

  set m_gameInfo(value: unknown) {
    engine.JsGameSetSpinGameInfo(this.engineHandle, JSON.stringify(value));
  }

  /** The symbols on the reels are about to change behind the kept ones. */
  protected ResetWheels() {
    this.GetSpin().GetSpinData().ResetWheels();
  }
}
