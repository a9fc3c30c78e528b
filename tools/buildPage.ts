import { cpSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { build, type Rolldown } from 'vite';
import { buildAssets } from './assets/build';
import { buildContent } from './content/build';
import { writeFonts } from './fonts/writeFonts';

const PAGE = 'dist';

function stopOnProblems(problems: readonly string[]): void {
  if (problems.length === 0) return;
  console.error(problems.join('\n'));
  process.exit(1);
}

const LAUNCH_BUNDLES = /^(resources|ui\.login|ui\.announcement)\.\w+\.json$/;

/** The code that runs before the login has succeeded: the entry, and what it cannot start without. */
function launchCode({ output }: Rolldown.RolldownOutput): string[] {
  const chunks = new Map(output.flatMap((file) => (file.type === 'chunk' ? [[file.fileName, file]] : [])));
  const wanted = new Set([...chunks.values()].filter((chunk) => chunk.isEntry));
  for (const chunk of wanted) for (const name of chunk.imports) wanted.add(chunks.get(name)!);
  return [...wanted].map((chunk) => chunk.code);
}

/** All characters of the first screens: of their code, of their bundles, and of the names of servers. */
function launchTexts(built: Rolldown.RolldownOutput): string {
  const folder = 'build/assets/bundles';
  const bundles = readdirSync(folder).filter((file) => LAUNCH_BUNDLES.test(file));
  const files = [...bundles.map((file) => join(folder, file)), 'server/documents.ts'];
  return [...launchCode(built), ...files.map((file) => readFileSync(file, 'utf8'))].join('');
}

buildContent();
stopOnProblems((await buildAssets()).problems);
const built = await build({
  logLevel: 'warn',
  build: { outDir: PAGE, assetsDir: 'code', target: 'es2022' },
});
await build({ configFile: 'server/vite.config.ts', logLevel: 'warn' });
await writeFonts(join(PAGE, 'fonts'), launchTexts(built as Rolldown.RolldownOutput));
// Bundles, and the documents of the content that belong to them.
cpSync('build/assets', join(PAGE, 'assets'), { recursive: true });
console.log(`the page is in ${PAGE}/`);
