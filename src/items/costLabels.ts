import type { Color, Label } from '../engine';
import { convertCount } from '../framework/common/shortNumbers';

/** Writes what is needed, on request behind what is owned; too little of it stands out. */
export function writeCost(
  { lbNum, lbMax }: { lbNum: Label; lbMax: Label | null },
  { needed, owned, showsOwned }: { needed: number; owned: number; showsOwned: boolean },
  [enough, lacking]: readonly [Color, Color],
): void {
  const colour = owned >= needed ? enough : lacking;
  lbNum.text = `${showsOwned ? '/' : ''}${convertCount(needed)}`;
  lbNum.color = showsOwned ? enough : colour;
  if (!showsOwned || !lbMax) return;
  lbMax.text = convertCount(owned);
  lbMax.color = colour;
}
