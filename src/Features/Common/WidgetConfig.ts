import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { CFile } from "#CorvelFramework/File/CFile";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { type JsonRecord, recordsIn } from "#CorvelFramework/Utils/records";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";

/**
 * The numbers that place a feature's widget: a file with variants for games and lobby, devices and orientations. A
 * variant applies unless it names another situation than the present one. If several do, the last one counts.
 */
export class WidgetConfig {
  m_widgetConfig?: unknown;

  constructor(readonly m_path: string) {}

  /** The present situation, by which the variants are chosen. */
  GetConfigParams(): Map<string, unknown> {
    const isGame = CGame.Get() !== null;
    const device = engine.IPhone ? "iphone" : "ipad";
    return new Map<string, unknown>([
      ["place", isGame ? "game" : "lobby"],
      ["resolution", engine.OS === engine.OS_EMSCRIPTEN ? "web" : device],
      ["orientation", CCasinoSceneManager.Get().IsLandscapeOrientation() ? "horizontal" : "vertical"],
      ["engine_id", null],
      ["game_id", isGame ? CCommon.Get().GetCurrentGameId() : null],
    ]);
  }

  /** Returns the number from the last variant that applies and has it, or else 0. */
  GetParamFromConfig(paramName: string): number {
    const situation = [...this.GetConfigParams()];
    this.m_widgetConfig ??= this.#read();
    const values = recordsIn(this.m_widgetConfig as JsonRecord[])
      .filter((variant) => situation.every(([key, value]) => variant[key] == null || variant[key] === value))
      .map((variant) => variant[paramName])
      .filter((value) => typeof value === "number");
    return values.at(-1) ?? 0;
  }

  /** Returns null until there is a file that can be read, so that the next call tries again. */
  #read(): unknown {
    const file = new CFile(this.m_path);
    return file.IsExist() ? readJson(file.Read()) : null;
  }
}
