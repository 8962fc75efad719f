// Runs a TypeScript script of the project, with the path aliases: node scripts/run.mjs scripts/build.ts
// A default export is called with the further arguments.
import { resolve } from "node:path";
import { runnerImport } from "vite";

const [script, ...args] = process.argv.slice(2);
const { module } = await runnerImport(resolve(script), { configFile: false, resolve: { tsconfigPaths: true } });
await module.default?.(...args);
