import { Color, type Label } from '../engine';
import { convertCount } from '../framework/common/shortNumbers';

/** The colour of a cost that the player cannot pay. */
const LACKING = Color.parse('#FF0000');
/** The original colours of labels that may have been coloured as lacking. */
const ownColours = new WeakMap<Label, Color>();

export function ownColourOf(label: Label): Color {
  const colour = ownColours.get(label) ?? label.color;
  ownColours.set(label, colour);
  return colour;
}

/** Writes a price, in red if the player can't pay it. */
export function writePrice(label: Label, price: number, canPay: boolean): void {
  const own = ownColourOf(label);
  label.text = convertCount(price);
  label.color = canPay ? own : LACKING;
}

/**
 * Writes the amount needed, and before it the amount owned if `showsOwned`. If the player has too little, the text is
 * in the colour `lacking`.
 */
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
