import type { Rolldown } from 'vite';

type Groups = Rolldown.CodeSplittingGroup[];
type InfoOf = (
  id: string,
) => { readonly importedIds: readonly string[]; readonly code: string | null } | null;

const SOURCES = `${process.cwd().replaceAll('\\', '/')}/src/`;
/** It imports the whole game. */
const GAME = `${SOURCES}feature.ts`;
/** What the launch has of its own, and what comes along with those who need it. */
const OTHERS = /^(feature\.ts|engine|launcher|net)/;
/** Characters of source code in a part: a cheap phone takes it in without the player noticing. */
const SIZE = 400_000;

/**
 * A slow phone stands still for each file of code that it takes in. So what would come in a few large ones comes in many:
 * that of the launch by what it does, that of the game in parts of like size.
 */
export function codeParts(): Groups {
  const atLaunch = [
    { name: 'base', test: /src[\\/]base/ },
    { name: 'wire', test: /node_modules[\\/]@?protobufjs/ },
    { name: 'engine', test: /src[\\/]engine[\\/](?!pixi)/ },
    { name: 'launcher', test: /src[\\/](launcher|net)/ },
  ].map((part) => ({ ...part, tags: ['$initial' as const] }));
  // The launch may need it before the game is there.
  const digests = { name: 'md5', test: /js-md5/ };
  let parts: ReadonlyMap<string, number> | null = null;
  const nameOf: Rolldown.CodeSplittingNameFunction = (id, context) => {
    parts ??= partsOf((module) => context.getModuleInfo(module));
    // Files are made in the order of their names, and take along what they need of those to come.
    return parts.has(id) ? `game${String(parts.get(id)).padStart(2, '0')}` : null;
  };
  const game = { name: nameOf, debugName: 'game', test: isGame };
  return [...atLaunch, digests, game];
}

const isGame = (id: string): boolean => id.startsWith(SOURCES) && !OTHERS.test(id.slice(SOURCES.length));

/** The number of each module's part: parts need only those before them. */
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

/** Modules that import each other stand together, after all that they import (Tarjan's way to find them). */
function circlesBelow(root: string, infoOf: InfoOf): string[][] {
  const circles: string[][] = [];
  const open: string[] = [];
  /** When a module was found, or the first one that it leads back to; infinite once its circle is known. */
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
