// Builds the page for a web server in dist/, with hashed file names and compressed copies.
import { installPackages } from './setup.mjs';

installPackages();
const { loadTool } = await import('./load.mjs');
const { buildPage, PAGE, packPage } = await loadTool('tools/page/index.ts');
const { problems } = await buildPage();
for (const problem of problems) console.error(problem);
if (problems.length > 0) process.exit(1);
await packPage(PAGE);
console.log(`The page is ready in ${PAGE}/.`);
