// The checks for in between, which only read the sources.
import { READING, runAll } from './checks.mjs';
import { endWith, installPackages } from './setup.mjs';

installPackages();
const { loadTool } = await import('./load.mjs');
const { buildData } = await loadTool('tools/page/index.ts');
// Writes the types of asset paths and texts.
const problems = await buildData().catch((error) => [error.message]);
if (problems.length > 0) endWith(problems.join('\n'));
await runAll(READING);
