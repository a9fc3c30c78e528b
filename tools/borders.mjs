// Checks that files import each other only as the README allows, including types. For each violation it prints what to
// do instead.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';

/** Each feature's folder for calculations that client and server share. */
const RULES = '/rules/';
/** Code that client, server and content share, and rules that must give exactly the same result on every machine. */
const SHARED = ['src/base/', 'src/battle/engine/', 'src/match3/board/', 'src/net/schema/', RULES];
/** The log is the only one of these files that may use a clock. */
const CLOCKED = ['src/base/LOG.ts'];

/** The client's folders in layers, from the bottom up. Code may import from its own layer and from all below. */
const FLOORS = [
  {
    of: ['src/launch.ts', 'src/launcher/', 'src/net/', 'assets/sound/'],
    say: 'This code runs before the game is loaded. Send an event through MainMgr, or move the code to a higher level.',
  },
  {
    of: ['src/framework/', 'src/config/', 'src/models/', 'assets/bundles', 'build/'],
    say: 'This level knows no screens. Ask `managers` for the code above it, or move down what both need.',
  },
  {
    of: ['src/ui/', 'src/items/', 'src/navigation/', 'src/battle/', 'src/match3/'],
    say: 'This level knows no features. Ask `managers` for one, or move down what both need.',
  },
  {
    of: ['src/features/'],
    say: 'Features do not know the code that starts them. Ask `managers`, or move down what both need.',
  },
  {
    of: ['src/enter/', 'src/developer/', 'src/feature.ts'],
    say: 'The client loads the built game data and assets, and never imports their sources.',
  },
];

/** What files may import. For each file, the first matching area counts. */
const AREAS = [
  {
    of: SHARED,
    may: SHARED,
    say: 'Client, server and game data share this code, so it imports only shared code. Read tables through RefData, and let callers pass in the rest.',
  },
  {
    of: ['src/engine/'],
    may: ['src/engine/'],
    say: 'The engine knows nothing of the game. Pass in what it needs, or move the code to the game.',
  },
  ...FLOORS.map((floor, at) => ({
    ...floor,
    may: [...SHARED, 'src/engine/', ...FLOORS.slice(0, at + 1).flatMap(({ of }) => of)],
  })),
  {
    of: ['server/'],
    may: [...SHARED, 'src/net/wire/', 'content/', 'tools/content/', 'server/'],
    say: 'The server shares rules, wire code and game data with the client, but neither the engine nor screens.',
  },
  {
    of: ['assets/'],
    may: [...SHARED, 'src/engine/skeleton/', 'assets/', 'content/', 'tools/'],
    mayTypes: true,
    say: 'Assets are built before the game. Import only types from it, and write `const ROW: LayoutType.HORIZONTAL = 1`.',
  },
  {
    of: ['content/'],
    may: [...SHARED, 'content/', 'tools/'],
    say: 'Game data is built before the game. Take ids and enums from src/base, src/battle/engine, src/match3/board or the rules of a feature.',
  },
];

/** Packages that may be imported in only one folder, which wraps them for all others. */
const PACKAGES = [
  {
    name: 'pixi.js',
    home: 'src/engine/pixi/',
    say: 'Only the renderer uses PixiJS. Use the nodes and components of src/engine.',
  },
  {
    name: 'protobufjs',
    home: 'src/net/wire/',
    say: 'Only src/net/wire encodes messages. Use SchemaCodec or ProtoHelper.',
  },
];

const UNSURE =
  /\bMath\.(random|pow|exp|log\w*|sin|cos|tan|asin|acos|atan2?|hypot|cbrt|sinh|cosh|tanh)\b|\*\*|\bDate\b|\bperformance\.|\bset(Timeout|Interval)\b/;
const UNSURE_SAYS =
  "This code must give the same result on every machine and in every replay. Use PseudoRandom, sqrt and repeated multiplication, and the caller's timers.";

const CIRCLE_SAYS =
  'These imports form a circle through several folders. Ask `managers`, move down what both need, or let the upper file declare its part of the lower record. Imports of types count, too.';

function sources(folder) {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const path = `${folder}/${entry.name}`;
    if (entry.isDirectory()) return sources(path);
    return /\.ts$/.test(entry.name) ? [path] : [];
  });
}

const IMPORT =
  /^\s*(?:import|export)\s+(type\b)?(?:[^'"`;]*?\sfrom\s+)?['"]([^'"]+)['"]|^declare module '(\.[^']+)'|\bimport\(\s*['"]([^'"]+)['"]\s*\)/gm;
const inAny = (path, prefixes) =>
  prefixes.some((prefix) => (prefix === RULES ? path.includes(RULES) : `${path}/`.startsWith(prefix)));

const found = [];
/** For each file, the files that it imports. */
const imports = new Map();
const isTest = (file) => /\.test\.ts$|\/testing(\/|\.ts$)/.test(file);

for (const file of ['src', 'server', 'assets', 'content'].flatMap(sources).filter((path) => !isTest(path))) {
  const text = readFileSync(file, 'utf8');
  const area = AREAS.find(({ of }) => inAny(file, of));
  if (!area) {
    found.push(`${file} is in a folder without rules. Put features into src/features/.`);
    continue;
  }
  const lineOf = (index) => text.slice(0, index).split('\n').length;
  const targets = [];
  imports.set(file, targets);
  for (const match of text.matchAll(IMPORT)) {
    const [, isType, imported, declared, later] = match;
    const name = imported ?? declared ?? later;
    const where = `${file}:${lineOf(match.index + match[0].search(/\S/))}`;
    if (!name.startsWith('.')) {
      const home = PACKAGES.find((entry) => name === entry.name || name.startsWith(`${entry.name}/`));
      if (home && !file.startsWith(home.home)) found.push(`${where} imports ${name}. ${home.say}`);
      if (inAny(file, SHARED)) found.push(`${where} imports ${name}. Shared code uses no packages.`);
      continue;
    }
    const target = normalize(join(dirname(file), name));
    // `launch.ts` may load the other bundles later.
    if (file === 'src/launch.ts' && later) continue;
    targets.push(existsSync(`${target}.ts`) ? `${target}.ts` : `${target}/index.ts`);
    if (area.mayTypes && isType) continue;
    if (!inAny(target, area.may)) found.push(`${where} imports ${target}. ${area.say}`);
  }
  if (!inAny(file, SHARED) || CLOCKED.includes(file)) continue;
  text.split('\n').forEach((line, index) => {
    const code = line.replace(/\/\/.*|^\s*\/?\*.*/, '').replace(/'[^']*'/g, "''");
    if (UNSURE.test(code)) found.push(`${file}:${index + 1} ${line.trim()}\n  ${UNSURE_SAYS}`);
  });
}

// Files in different folders must not import each other in a circle, because then no part can be read, tested or
// changed alone.
keepCircles();
const folderOf = (file) => /^(src|server)\/features\/\w+(?=\/)|^\w+\/\w+(?=\/)|^\w+/.exec(file)[0];
const closing = [...imports].flatMap(([file, targets]) =>
  targets.filter((target) => folderOf(target) !== folderOf(file)).map((target) => [file, target]),
);
const circle = closing.map(([file, target]) => wayBetween(target, file)).find(Boolean);
if (circle) found.push(`${[circle.at(-1), ...circle].join('\n  imports ')}\n  ${CIRCLE_SAYS}`);

/**
 * Removes all files that are not part of a circle: those that import none of the remaining files, or that none of them
 * imports.
 */
function keepCircles() {
  for (let count = 0; count !== imports.size;) {
    count = imports.size;
    const imported = new Set([...imports.values()].flat());
    for (const [file, targets] of imports)
      if (!imported.has(file) || !targets.some((target) => imports.has(target))) imports.delete(file);
  }
}

/** A chain of files from `from` to `to`, each of which imports the next; null if there is none. */
function wayBetween(from, to) {
  const ways = new Map([[from, [from]]]);
  for (const [file, way] of ways) {
    if (file === to) return way;
    for (const next of imports.get(file) ?? []) if (!ways.has(next)) ways.set(next, [...way, next]);
  }
  return null;
}

if (found.length > 0) {
  console.error(
    `${found.join('\n')}\n\nProblems: ${found.length}. The README explains the levels of folders under "Where things are".`,
  );
  process.exit(1);
}
console.log('borders: fine');
