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
 * Red dots that are only invitations. Funds: after the player has looked at one, the others show theirs until
 * the player leaves. Books: they ask for more points only on their own page.
 */
const INVITES = /FundBuyTab$|^resPointRed$/;

export const dots = () => [...ViewTreeMgr.inst.redTree['nodeMap'].values()];
const lit = () => dots().filter((dot) => dot.isRed('redOpen') && !INVITES.test(dot.name));
/** Lit dots that stand for a single cause, not for other dots below them. */
export const litDots = (): string[] =>
  lit()
    .filter((dot) => dot.isFinal())
    .map(({ name }) => name);

/** Systems of the dots whose names do not contain the system's id. */
const SYSTEMS: Readonly<Record<string, number>> = {
  lib: SysDefine.S32,
  achieve: SysDefine.S51,
  shop: SysDefine.S13,
  finger: SysDefine.S33,
  heroStarUp: SysDefine.S16,
  heroOpt: SysDefine.S27,
};
/** Lit dots of systems that the player has not unlocked. */
export const lockedDots = (): string[] =>
  lit()
    .map(({ name }) => name)
    .filter((name) => {
      const sysId = SYSTEMS[name] ?? Number(/^system(\d+)$/.exec(name)?.[1] ?? 0);
      return sysId > 0 && !SystemOpen.checkSysOpen(sysId);
    });

/** The red dots that are visible on the screen. */
const seenDots = (): RedNodeComp[] =>
  (scenes.running?.findComponents(RedNodeComp) ?? []).filter(({ node }) => node.activeInHierarchy);

const STEPS = 600;
/** Heroes outside the strongest team have dots only on their own page. */
const QUIET = /NoRange/;
/** Dots of the menu may be followed several times, because each leads back to a place with other dots. */
const MENU = /^menu/;
const MENU_TIMES = 4;

/**
 * Follows all red dots from the current screen, as deep as they lead. Returns the dots that stay lit although
 * neither they nor their parents were ever visible.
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
      // First shows the icons that are scrolled out of view.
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

/** Scrolls to the next icons; returns false when all have been shown. */
async function showMoreIcons(game: Game): Promise<boolean> {
  const { node } = icons().btnMore;
  if (node.active) await game.tap(node);
  return node.active;
}

/** Folds the icons, because on days with many events they cover a building. */
const foldIcons = (game: Game): Promise<unknown> => game.tap(icons().btnToggle.node);

/** Closes the top screen; returns false when only the first one is left. */
function closeTop(game: Game): boolean {
  const open = game.screens().slice(1);
  open.at(-1)?.dispose();
  return open.length > 0;
}

/** Until the bracket of a god war is opened, a single dot stands for all matches that can be guessed. */
const beforeLook = (name: string): string => name.replace(/^(godWar(?:Cross)?)Guess\d+$/, '$1FirstGuess');

/** Dots that a new login does not light again: their causes were gone. */
export async function staleDots(enterAnew: () => Promise<void>): Promise<string[]> {
  const before = litDots();
  await enterAnew();
  const after = new Set(litDots().map(beforeLook));
  return before.filter((name) => !after.has(beforeLook(name)));
}
