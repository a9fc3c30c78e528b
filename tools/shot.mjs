// A picture of a screen, by the path of its prefab: `npm run shot -- ui/cmdline/board`.
import { run } from './setup.mjs';

run(process.execPath, ['tools/build.mjs']);
run('npx', ['tsx', 'tools/browser/shot.ts', ...process.argv.slice(2)]);
