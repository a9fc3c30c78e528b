import { label, sideBySide, states } from '../../../../kit';
import { type AnyHandle, type Handle, node } from '../../../../prefab';
import type { SceneNode } from '../../../../../src/engine';

type Place = [x: number, y: number];

/**
 * The hero who did most in a fight. The line below gives the name and the damage or power; `words` begin it. Used for
 * victories and defeats.
 */
export function bestHero(figureAt: Place, lineAt: Place, ...words: readonly AnyHandle[]) {
  const figure = node({ at: figureAt }).with('Skeleton').with('SkeletonComponent');
  const hero = label({ style: 'name', fontSize: 28 });
  const amount = label({ style: 'power' });
  const power = label({ text: '部队战力', style: 'light', fontSize: 22 });
  const damage = label({ text: '伤害', style: 'light', fontSize: 22, hidden: true });
  const panel = node({ name: 'panel' });
  const kills = node({ name: 'kills', at: [160, 500] });
  return {
    figure,
    below: [
      sideBySide({ name: 'best', at: lineAt, gap: 14 }, [...words, hero, power, damage, amount]),
      panel,
      kills,
    ],
    /** Adds the states for damage or power to the screen, and returns the fields that both screens need. */
    bind(root: Handle<SceneNode>) {
      root.with(
        'StateView',
        states({ of: power, shown: [true, false] }, { of: damage, shown: [false, true] }),
      );
      root.with('BattleRetComp', { parentNode: panel });
      return { lbHero: hero, lbHurt: amount, sk0: [figure], parentNode: panel, hitNode: kills };
    },
  };
}
