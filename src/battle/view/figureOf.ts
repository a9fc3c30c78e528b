import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import type { DuelHeroView } from '../figures/DuelHeroView';

/** The figure of a unit, while it has one. The battle screen gives units no other views. */
export const figureOf = (unit: DuelHeroData): DuelHeroView | null =>
  unit._IDuelHeroView as DuelHeroView | null;
