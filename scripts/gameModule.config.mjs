/** What games and features may import besides `#engine`, as docs/machines.md lists it. */
export const publicModules = [
  "#PublicInterface",
  "#GameScene/Game/Feature/Brambrel/BrambrelBaseGame",
  "#GameScene/Game/Feature/Gloomdex/GloomdexBase",
  "#GameScene/Game/Feature/Gloomdex/GloomdexPaytable",
  "#GameScene/Game/RespinGame/RespinGame",
  "#GameScene/Game/RespinGame/modules/RespinEndPopup",
  "#GameScene/Game/RespinGame/modules/RespinSound",
];

/** ES2022 without `static {}` blocks, which engines of 2021 can't parse. */
export const target = ["es2022", "safari16.0"];

/**
 * The Vite settings for games and features that are delivered apart from the client: `npm run build` puts them into
 * dist/, next to the types. Such a module becomes one plain script, without any of the client's classes. It finds those
 * while it runs, in the registry that the client's code files fill.
 */
export default {
  build: {
    target,
    minify: false,
    sourcemap: true,
    rolldownOptions: {
      input: "index.ts",
      external(path, importer) {
        if (/^#(headless|examples)\//.test(path))
          throw new Error(`${importer} imports "${path}", which only tests have`);
        if (!path.startsWith("#")) return false;
        if (path !== "#engine" && !publicModules.includes(path))
          console.warn(`${importer} imports "${path}", which may change: import from "#PublicInterface" instead`);
        return true;
      },
      output: {
        format: "iife",
        keepNames: true,
        entryFileNames: "[name].js",
        // The host engine is the global object itself.
        globals: (path) =>
          path === "#engine" ? "{ engine: globalThis }" : `corvelModule(${JSON.stringify(path.slice(1))})`,
      },
    },
  },
};
