import type { Rolldown } from 'vite';

type Groups = Rolldown.CodeSplittingGroup[];
type InfoOf = (
  id: string,
) => { readonly importedIds: readonly string[]; readonly code: string | null } | null;

const SOURCES = `${process.cwd().replaceAll('\\', '/')}/src/`;
/** The module that imports the whole game. */
const GAME = `${SOURCES}feature.ts`;
/**
 * Source files that do not belong to the game's parts: those of the launch, and those that come with the files that
 * import them.
 */
const OTHERS = /^(feature\.ts|engine|launcher|net)/;
/** The most characters of source code in a part, so that a cheap phone can read it without a noticeable pause. */
const SIZE = 400_000;

/**
 * Splits the code into many files, because a slow phone stands still while it reads each one: the launch's code by
 * purpose, the game's code in parts of similar size.
 */
export function codeParts(): Groups {
  const atLaunch = [
    { name: 'base', test: /src[\\/]base/ },
    { name: 'wire', test: /node_modules[\\/]@?protobufjs/ },
    { name: 'engine', test: /src[\\/]engine[\\/](?!pixi)/ },
    { name: 'launcher', test: /src[\\/](launcher|net)/ },
  ].map((part) => ({ ...part, tags: ['$initial' as const] }));
  // In a file of its own, because the launch may need it before the game has loaded.
  const digests = { name: 'md5', test: /js-md5/ };
  let parts: ReadonlyMap<string, number> | null = null;
  const nameOf: Rolldown.CodeSplittingNameFunction = (id, context) => {
    parts ??= partsOf((module) => context.getModuleInfo(module));
    // The bundler creates the files in the order of their names and includes in each what it needs from later ones.
    return parts.has(id) ? `game${String(parts.get(id)).padStart(2, '0')}` : null;
  };
  const game = { name: nameOf, debugName: 'game', test: isGame };
  return [...atLaunch, digests, game];
}

const isGame = (id: string): boolean => id.startsWith(SOURCES) && !OTHERS.test(id.slice(SOURCES.length));

/** The number of each module's part. A part needs only those with lower numbers. */
function partsOf(infoOf: InfoOf): Map<string, number> {
  const parts = new Map<string, number>();
  let part = 0;
  let size = 0;
  for (const circle of circlesBelow(GAME, infoOf)) {
    if (size > SIZE) [part, size] = [part + 1, 0];
    for (const id of circle) {
      parts.set(id, part);
      if (isGame(id)) size += infoOf(id)?.code?.length ?? 0;
    }
  }
  return parts;
}

/** Groups of modules that import each other, each after the modules that it imports (Tarjan's algorithm). */
function circlesBelow(root: string, infoOf: InfoOf): string[][] {
  const circles: string[][] = [];
  const open: string[] = [];
  /**
   * The order in which a module was found, or that of the earliest module to which it leads back; infinite when its
   * group is complete.
   */
  const found = new Map<string, number>();
  const visit = (id: string): number => {
    const at = found.size;
    found.set(id, at);
    const place = open.push(id) - 1;
    let first = at;
    for (const next of infoOf(id)?.importedIds ?? []) first = Math.min(first, found.get(next) ?? visit(next));
    if (first < at) return first;
    const circle = open.splice(place);
    for (const member of circle) found.set(member, Infinity);
    circles.push(circle);
    return Infinity;
  };
  visit(root);
  return circles;
}
