import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { CFile } from "#CorvelFramework/File/CFile";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { type JsonRecord, recordsIn } from "#CorvelFramework/Utils/records";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";

/**
 * The numbers that place a feature's widget: a file with variants for games and lobby, devices and orientations. What a
 * variant leaves out fits everywhere, and the last one that fits counts.
 */
export class WidgetConfig {
  m_widgetConfig?: unknown;

  constructor(readonly m_path: string) {}

  /** What the variants are chosen by. */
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

  /** 0 when no variant that fits has such a number. */
  GetParamFromConfig(paramName: string): number {
    const situation = [...this.GetConfigParams()];
    this.m_widgetConfig ??= this.#read();
    const values = recordsIn(this.m_widgetConfig as JsonRecord[])
      .filter((variant) => situation.every(([key, value]) => variant[key] == null || variant[key] === value))
      .map((variant) => variant[paramName])
      .filter((value) => typeof value === "number");
    return values.at(-1) ?? 0;
  }

  /** Nothing until there is a file that can be read: the next question tries again. */
  #read(): unknown {
    const file = new CFile(this.m_path);
    return file.IsExist() ? readJson(file.Read()) : null;
  }
}
