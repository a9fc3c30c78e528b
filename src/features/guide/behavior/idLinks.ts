import { LOG } from '../../../base/LOG';
import type { IdMsg } from '../GuideDefine';

/** A row with those that may follow it. */
export interface IdLink {
  readonly type: number;
  readonly id: number;
  readonly nestId: readonly IdMsg[];
}

/** The same, followed to the end: a row stands in it once. */
export interface IdLinkTree {
  readonly type: number;
  readonly id: number;
  readonly nests: readonly IdLinkTree[];
  /** Its own step has been taken: the chain goes on behind it. */
  readonly isPassed?: boolean;
}

/** "1#1005" */
export const idToStr = (type: number | string, id: number | string): string => `${type}#${id}`;

export const parseStrId = (text: string): (number | string)[] =>
  text === ''
    ? []
    : text.split('#').map((part) => (part === '' || Number.isNaN(Number(part)) ? part : Number(part)));

const findLink = (links: readonly IdLink[], type: number, id: number): IdLink | undefined =>
  links.find((link) => link.type === type && link.id === id);

/** Rows that are switched off are left out, and those after them move up. */
export function parseIdLink(
  links: readonly IdLink[],
  type: number,
  id: number,
  made = new Set<string>(),
): IdLinkTree {
  made.add(idToStr(type, id));
  const nests: IdLinkTree[] = [];
  for (const [nextType, nextId] of findLink(links, type, id)?.nestId ?? []) {
    if (!findLink(links, nextType, nextId)) continue;
    const name = idToStr(nextType, nextId);
    if (made.has(name)) LOG.E(`${name} has gen`);
    else nests.push(parseIdLink(links, nextType, nextId, made));
  }
  return { type, id, nests };
}

/** Level by level, each from its last link to its first, until the visitor answers false. */
export function walkLink(tree: IdLinkTree, visit: (link: IdLinkTree) => unknown): void {
  for (let level = [tree]; level.length > 0; level = level.flatMap(({ nests }) => nests))
    for (const link of level.toReversed()) if (visit(link) === false) return;
}

function findInTree(tree: IdLinkTree, is: (link: IdLinkTree) => boolean): IdLinkTree | null {
  let found: IdLinkTree | null = null;
  walkLink(tree, (link) => {
    if (is(link)) found = link;
    return found === null;
  });
  return found;
}

export const getFromLink = (tree: IdLinkTree, type: number, id: number): IdLinkTree | null =>
  findInTree(tree, (link) => link.type === type && link.id === id);

/** The link after which that one comes. */
export const getPreLink = (tree: IdLinkTree, [type, id]: IdMsg): IdLinkTree | null =>
  findInTree(tree, ({ nests }) => nests.some((nest) => nest.type === type && nest.id === id));

/** Whether nothing follows the row. */
export const isFinalIdMsg = (links: readonly IdLink[], type: number, id: number): boolean =>
  (findLink(links, type, id)?.nestId.length ?? 0) === 0;
