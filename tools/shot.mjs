// Pictures of screens, by the paths of their prefabs: `npm run shot -- ui/cmdline/board`. Several, or one at several
// sizes, come as one sheet: `SIZE=360x640,412x915 npm run shot -- ui/cmdline/board ui/cmdline/town shots/both.png`.
import { installPackages } from './setup.mjs';

installPackages();
const { loadTool } = await import('./load.mjs');
const { shoot } = await loadTool('tools/browser/shoot.ts');
const args = process.argv.slice(2);
const sizes = (process.env.SIZE ?? '360x640').split(',').map((size) => size.split('x').map(Number));
const problems = await shoot(
  args.filter((arg) => !arg.endsWith('.png')),
  sizes,
  args.find((arg) => arg.endsWith('.png')),
);
for (const problem of problems) console.error(problem);
process.exit(problems.length > 0 ? 1 : 0);
