import { Color, type Label } from '../engine';
import { convertCount } from '../framework/common/shortNumbers';

/** Of a price that the player cannot pay. */
const LACKING = Color.parse('#FF0000');
/** Which colours labels had before something was lacking. */
const ownColours = new WeakMap<Label, Color>();

export function ownColourOf(label: Label): Color {
  const colour = ownColours.get(label) ?? label.color;
  ownColours.set(label, colour);
  return colour;
}

/** A price alone; it stands out when the player has less. */
export function writePrice(label: Label, price: number, owned: number): void {
  writeCost({ lbNum: label, lbMax: null }, { needed: price, owned, showsOwned: false }, [
    ownColourOf(label),
    LACKING,
  ]);
}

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
