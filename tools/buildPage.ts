import { cpSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { build } from 'vite';
import { buildAssets } from './assets/build';
import { buildContent } from './content/build';
import { writeFonts } from './fonts/writeFonts';

const PAGE = 'dist';

function stopOnProblems(problems: readonly string[]): void {
  if (problems.length === 0) return;
  console.error(problems.join('\n'));
  process.exit(1);
}

/** All characters of the launch: of its code and of the bundle that is always loaded. */
function launchTexts(): string {
  const code = readdirSync(join(PAGE, 'code')).map((file) => join(PAGE, 'code', file));
  const bundle = readdirSync('build/assets/bundles')
    .filter((file) => /^resources\.\w+\.json$/.test(file))
    .map((file) => join('build/assets/bundles', file));
  return [...code, ...bundle].map((file) => readFileSync(file, 'utf8')).join('');
}

buildContent();
stopOnProblems((await buildAssets()).problems);
await build({ logLevel: 'warn', build: { outDir: PAGE, assetsDir: 'code', target: 'es2022' } });
await build({ configFile: 'server/vite.config.ts', logLevel: 'warn' });
await writeFonts(join(PAGE, 'fonts'), launchTexts());
// Bundles, and the documents of the content that belong to them.
cpSync('build/assets', join(PAGE, 'assets'), { recursive: true });
console.log(`the page is in ${PAGE}/`);
