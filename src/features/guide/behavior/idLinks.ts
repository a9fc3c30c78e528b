import { LOG } from '../../../base/LOG';
import type { IdMsg } from '../GuideDefine';

/** A row, and the rows that may follow it. */
export interface IdLink {
  readonly type: number;
  readonly id: number;
  readonly nestId: readonly IdMsg[];
}

/** A row with all rows after it, as a tree; each row occurs only once. */
export interface IdLinkTree {
  readonly type: number;
  readonly id: number;
  readonly nests: readonly IdLinkTree[];
  /** The row's own step is done; the chain continues with the rows after it. */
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

/**
 * Builds a row's tree. Followers that are switched off are left out, so the second one may become the first.
 */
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

/** Visits the tree level by level, each from its last row to its first, until `visit` returns false. */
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

/** The row before the given one. */
export const getPreLink = (tree: IdLinkTree, [type, id]: IdMsg): IdLinkTree | null =>
  findInTree(tree, ({ nests }) => nests.some((nest) => nest.type === type && nest.id === id));

/** Whether nothing follows the row. */
export const isFinalIdMsg = (links: readonly IdLink[], type: number, id: number): boolean =>
  (findLink(links, type, id)?.nestId.length ?? 0) === 0;
