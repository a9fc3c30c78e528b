import { SysDefine } from '../src/base/SysDefine';
import { scenes } from '../src/engine';
import { MainActListUI } from '../src/features/town/MainActListUI';
import { RedNodeComp } from '../src/navigation/RedNodeComp';
import { SystemOpen } from '../src/navigation/SystemOpen';
import { ViewTreeMgr } from '../src/navigation/ViewTreeMgr';
import type { ViewTreeNode } from '../src/navigation/ViewTreeNode';
import type { Game } from './play';
import { tappable } from './screen';

/**
 * Funds invite once a day: whoever has looked at one is asked about the others until he leaves. Books ask for more points
 * only on their own page.
 */
const INVITES = /FundBuyTab$|^resPointRed$/;

export const dots = () => [...ViewTreeMgr.inst.redTree['nodeMap'].values()];
const lit = () => dots().filter((dot) => dot.isRed('redOpen') && !INVITES.test(dot.name));
/** Those that stand for one thing, not for others below them. */
export const litDots = (): string[] =>
  lit()
    .filter((dot) => dot.isFinal())
    .map(({ name }) => name);

/** Those that are not called as the system which they call for. */
const SYSTEMS: Readonly<Record<string, number>> = {
  lib: SysDefine.S32,
  achieve: SysDefine.S51,
  shop: SysDefine.S13,
  finger: SysDefine.S33,
  heroStarUp: SysDefine.S16,
  heroOpt: SysDefine.S27,
};
/** Those that call for what is still closed to the player. */
export const lockedDots = (): string[] =>
  lit()
    .map(({ name }) => name)
    .filter((name) => {
      const sysId = SYSTEMS[name] ?? Number(/^system(\d+)$/.exec(name)?.[1] ?? 0);
      return sysId > 0 && !SystemOpen.checkSysOpen(sysId);
    });

/** The dots that stand on the screen. */
const seenDots = (): RedNodeComp[] =>
  (scenes.running?.findComponents(RedNodeComp) ?? []).filter(({ node }) => node.activeInHierarchy);

const STEPS = 600;
/** Heroes outside the strongest team call on their own page alone. */
const QUIET = /NoRange/;
/** The menu leads back to places where other dots still call. */
const MENU = /^menu/;
const MENU_TIMES = 4;

/**
 * Follows each red dot from where the player stands, as deep as dots lead. Gives those that stay lit and that nothing has called
 * for: neither a dot of their own nor one of what they lie in.
 */
export async function followDots(game: Game): Promise<string[]> {
  const seen = new Set<string>();
  const followed = new Map<string, number>();
  let isFolded = false;
  for (let step = 0; step < STEPS; step++) {
    const reds = seenDots().sort((a, b) => Number(MENU.test(a.redName)) - Number(MENU.test(b.redName)));
    for (const { redName } of reds) seen.add(redName);
    const buttons = new Set(tappable());
    const isLeft = (key: string, most: number): boolean => (followed.get(key) ?? 0) < most;
    const next = reds.flatMap(({ node, redName }) => {
      let at = node.parent;
      while (at && !buttons.has(at)) at = at.parent;
      const isMenu = MENU.test(redName);
      const key = isMenu ? redName : `${game.top()} ${redName}`;
      return at && isLeft(key, isMenu ? MENU_TIMES : 1) ? { key, at } : [];
    })[0];
    if (!isFolded && game.top() === 'MainCityEntity' && (!next || MENU.test(next.key))) {
      // First the icons beyond the end of the row.
      isFolded = !(await showMoreIcons(game));
      if (isFolded) await foldIcons(game);
    } else if (next) {
      followed.set(next.key, (followed.get(next.key) ?? 0) + 1);
      await game.tap(next.at);
    } else if (!closeTop(game)) break;
    await game.pass(1000);
  }
  const isFound = (dot: ViewTreeNode): boolean =>
    seen.has(dot.name) || dot.parents.some(({ name }) => seen.has(name));
  return lit()
    .filter((dot) => dot.isFinal() && !QUIET.test(dot.name) && !isFound(dot))
    .map(({ name }) => name);
}

const icons = (): MainActListUI =>
  scenes.running!.findComponents(MainActListUI).find(({ node }) => node.activeInHierarchy)!;

/** False when all have been shown. */
async function showMoreIcons(game: Game): Promise<boolean> {
  const { node } = icons().btnMore;
  if (node.active) await game.tap(node);
  return node.active;
}

/** On busy days they hide a building. */
const foldIcons = (game: Game): Promise<unknown> => game.tap(icons().btnToggle.node);

/** False on the first screen. */
function closeTop(game: Game): boolean {
  const open = game.screens().slice(1);
  open.at(-1)?.dispose();
  return open.length > 0;
}

/** Until a god war's bracket is opened, one dot stands for all matches that can be guessed. */
const beforeLook = (name: string): string => name.replace(/^(godWar(?:Cross)?)Guess\d+$/, '$1FirstGuess');

/** Dots that a new login lights no more: nothing caused them any longer. */
export async function staleDots(enterAnew: () => Promise<void>): Promise<string[]> {
  const before = litDots();
  await enterAnew();
  const after = new Set(litDots().map(beforeLook));
  return before.filter((name) => !after.has(beforeLook(name)));
}
