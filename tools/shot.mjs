// Takes pictures of screens. `npm run shot -- ui/cmdline/board` draws a prefab by its path. `npm run shot --
// HeroInfo:{"id":7}` opens a screen of the running game by its name in SysDefine, with its parameter. Several screens
// or sizes are combined to one sheet: `SIZE=360x640,412x915 npm run shot -- ui/cmdline/board ui/cmdline/town
// shots/both.png`. PLAYER contains commands for the player: `PLAYER="level 60; pass 205; give 22 500"`.
import { endWith, installPackages } from './setup.mjs';

const { SIZE = '360x640', PLAYER = 'level 60; pass 205' } = process.env;
const args = process.argv.slice(2);
const screens = args.filter((arg) => !arg.endsWith('.png'));
if (screens.length === 0)
  endWith('Name a layout or a screen: npm run shot -- ui/cmdline/board, or npm run shot -- S52');

installPackages();
const { loadTool } = await import('./load.mjs');
const { shoot } = await loadTool('tools/browser/shoot.ts');
const problems = await shoot({
  screens,
  sizes: SIZE.split(',').map((size) => size.split('x').map(Number)),
  file: args.find((arg) => arg.endsWith('.png')),
  commands: PLAYER.split(';').map((command) => command.trim()),
});
for (const problem of problems) console.error(problem);
process.exit(problems.length > 0 ? 1 : 0);
