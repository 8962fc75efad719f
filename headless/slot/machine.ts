/** One kind of symbol, as the XML of the game describes it. Its id is its place in the list. */
export interface SymbolKind {
  name?: string;
  isWild?: boolean;
  isScatter?: boolean;
  /** "respin", "blank" or a type of the game's own. */
  type?: string;
  /** The looks of the symbol by the names of the parse layers; the values are paths of compositions. */
  layers?: Record<string, string>;
  segments?: number[];
  /** Further attributes, such as "reveal". */
  [attribute: string]: unknown;
}

/** A machine as its files describe it. */
export interface Machine {
  gameId: number;
  /** The id under which a game module has registered the class that runs the machine. */
  engineId: number;
  reels: number;
  rows: number;
  symbols: SymbolKind[];
  /** For each pay line, the cell that it crosses on each reel. */
  lines: number[][];
  /** The ids of the symbols that are on the reels at first, by reel and cell. */
  wheels: number[][];
  /** The path of the skin's layout. */
  skin: string;
  /** What the client reads as the game's configuration. */
  config: Record<string, unknown>;
  soundConfig: Record<string, unknown>;
  isTournament: boolean;
  /** Whether the machine is laid out for a portrait screen. */
  isVertical: boolean;
}

/** Makes a machine; if not told otherwise, with five reels of three cells, ten symbols and three straight lines. */
export function machine(settings: Partial<Machine> = {}): Machine {
  const reels = settings.reels ?? 5;
  const rows = settings.rows ?? 3;
  const symbols = settings.symbols ?? Array.from({ length: 10 }, (_, id) => ({ name: `symbol_${id}` }));
  const wheels = Array.from({ length: reels }, (_, reel) =>
    Array.from({ length: rows }, (_, cell) => (reel + cell * 3) % symbols.length),
  );
  return {
    gameId: 1,
    engineId: 1,
    reels,
    rows,
    symbols,
    lines: [1, 0, 2].map((cell) => Array(reels).fill(cell)),
    wheels,
    skin: "skin.xsp",
    config: {},
    soundConfig: {},
    isTournament: false,
    isVertical: false,
    ...settings,
  };
}
