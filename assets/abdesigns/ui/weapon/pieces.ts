import { assetItem, COMMON, image, label, slot, states } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { clip, type Handle, node } from '../../../prefab';

/* Pieces that the pages of the weapon screen share. Places count from the middle of the sheet's upper edge. */

type Place = Readonly<{ at?: readonly [number, number]; name?: string; scale?: number }>;

export const IMG = 'ui/weapon/img';
/** Height of the sheet above the foot. */
export const SHEET = 640;
export const FOOT_LINE = -552;

/** The weapon on its stage. */
export const weaponItem = (place: Place = {}) => assetItem({ at: [0, 196], scale: 1.9, ...place });

/** The name of the weapon and of the hero who owns it, above the weapon. */
export function weaponName(): Handle<Components['WeaponNameUI']> {
  const lbName = label({ name: 'name', style: 'page', fontSize: 32, at: [0, 0] });
  const lbHero = label({ name: 'hero', style: 'itemName', at: [0, -34] });
  const lbWear = label({ name: 'wear', style: 'itemName', colour: textColours.enoughOnDark, at: [0, -64] });
  return node({ at: [0, 392] }, [lbName, lbHero, lbWear]).with('WeaponNameUI', {
    lbName,
    lbHero,
    lbWear,
  });
}

/** A short flash of light over a piece. */
export function flash(size: readonly [number, number], place: Place = {}): Handle<Components['ClipPlayer']> {
  const light = image(`${COMMON}/row_on`, { ...place, size, opacity: 0 });
  return light.with('ClipPlayer', { clips: [clip('ui/weapon/flash')] });
}

/** An attribute with its value and, if `grows`, with its next value. */
export function attributeLine(
  width: number,
  { grows = false, dark = false, ...place }: Place & { grows?: boolean; dark?: boolean } = {},
): Handle<Components['WeaponAttr1']> {
  const [left, right] = [-width / 2, width / 2];
  const number = { style: dark ? 'number' : 'sum', fontSize: 24, align: 'right' } as const;
  const spIcon = slot({ name: 'icon', at: [left + 26, 0], size: [36, 36] });
  const lbName = label({
    name: 'name',
    style: dark ? 'itemName' : 'body',
    align: 'left',
    at: [left + 54, 0],
  });
  const lbNum = label({ name: 'value', ...number, at: [right - 14, 0] });
  const row = node({ ...place, size: [width, 44] }, [spIcon, lbName, lbNum]);
  if (!grows) return row.with('WeaponAttr1', { spIcon, lbName, lbNum });
  const lbDNum = label({ name: 'next', ...number, colour: textColours.enough, at: [right - 14, 0] });
  const arrow = label({ name: 'arrow', text: '→', at: [right - 128, 0] });
  row.add(arrow, lbDNum);
  const alone = right - 14;
  const state = row.with(
    'StateView',
    states(
      { of: lbDNum, shown: [false, true] },
      { of: arrow, shown: [false, true] },
      {
        of: lbNum,
        at: [
          [alone, 0],
          [right - 160, 0],
        ],
      },
    ),
  );
  return row.with('WeaponAttr1', { spIcon, lbName, lbNum, lbDNum, state });
}

/** Returns the place of the piece `i` in a grid of two columns. */
export const inPairs = (i: number, [width, height]: readonly [number, number], top: number) =>
  [((i % 2) - 0.5) * width, top - (Math.floor(i / 2) + 0.5) * height] as const;

/** The indexes of the six common attributes. */
export const PLACES = [0, 1, 2, 3, 4, 5] as const;
