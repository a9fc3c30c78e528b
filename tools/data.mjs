// Brings the built data and assets up to date with their sources, also the types of asset paths and texts. Ends with an
// error if something in them is wrong.
import { loadTool } from './load.mjs';
import { endWith } from './setup.mjs';

const { buildData } = await loadTool('tools/page/index.ts');
const problems = await buildData().catch((error) => [error.message]);
if (problems.length > 0) endWith(problems.join('\n'));
