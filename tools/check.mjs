// The quick checks to run while working: types, lint, imports and formatting.
import { READING, runAll } from './checks.mjs';
import { endWith, installPackages } from './setup.mjs';

installPackages();
const { loadTool } = await import('./load.mjs');
const { buildData } = await loadTool('tools/page/index.ts');
// Writes the types of asset paths and text ids, which the type check needs.
const problems = await buildData().catch((error) => [error.message]);
if (problems.length > 0) endWith(problems.join('\n'));
await runAll(READING);
