// Builds the page for a web server into dist/, with hashed files.
import { installPackages } from './setup.mjs';

installPackages();
const { loadTool } = await import('./load.mjs');
const { buildPage, PAGE } = await loadTool('tools/page/buildPage.ts');
const { problems } = await buildPage();
for (const problem of problems) console.error(problem);
if (problems.length > 0) process.exit(1);
console.log(`the page is in ${PAGE}/`);
