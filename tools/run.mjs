// Runs a tool that plays the game itself, which needs Vite to load: `node tools/run.mjs tools/fuzz/monkey.ts 7 1000`.
import { runnerImport } from 'vite';

const [tool] = process.argv.splice(2, 1);
await runnerImport(`./${tool}`, { logLevel: 'error' });
