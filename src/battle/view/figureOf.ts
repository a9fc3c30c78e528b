import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import type { DuelHeroView } from '../figures/DuelHeroView';

/** The figure of a unit, while it has one. The battle screen gives units no other views. */
export function figureOf(unit: DuelHeroData): DuelHeroView | null {
  const figure = unit._IDuelHeroView as DuelHeroView | null;
  // A fallen unit may still know the one that has left.
  return figure?.destroyed ? null : figure;
}
