import { COMMON, image, label, redDot, SCREENS, slot, states } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { ITEM_SIZE } from '../../../kit/measures';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { type Handle, node } from '../../../prefab';

interface Place {
  at?: readonly [number, number];
  name?: string;
  scale?: number;
}

/** The head of a pet, with its level; grey and with a lock until the player has the pet. */
export function beastHead(place: Place = {}): Handle<Components['BeastItemComp']> {
  const size = [ITEM_SIZE, ITEM_SIZE] as const;
  const kuang = slot({ name: 'kuang', size });
  const icon = slot({ name: 'icon', size: [92, 92] });
  const head = icon.with('GreyComponent');
  const asleep = image(`${COMMON}/lock`, { name: 'asleep', at: [34, -34], scale: 0.6 });
  const lvLb = label({ name: 'lvLb', style: 'level' });
  const lvLabel = image(`${SCREENS}/level`, { name: 'lvLabel', at: [0, -46], size: [62, 30] }).add(lvLb);
  const selectSp = image(`${SCREENS}/item_ready`, { name: 'selectSp' });
  const dot = redDot({ at: [50, 50] });
  const root = node({ ...place, size }, [selectSp, kuang, icon, asleep, lvLabel, dot]);
  root.with('Button', { pressScale: PRESS_SCALE });
  const state = root.with(
    'StateView',
    states({ of: head, allGrey: [true, false] }, { of: asleep, shown: [true, false] }),
  );
  return root.with('BeastItemComp', {
    icon,
    kuang,
    lvLabel: lvLabel.node,
    lvLb,
    selectSp: selectSp.node,
    redPoint: dot.with('RedNodeComp'),
    state,
  });
}

/** A place for a pet's equipment. Its states: empty, with equipment ready to put on, worn and upgradable, worn. */
export function beastSlot(place: Place = {}): Handle<Components['BeastSlotComp']> {
  const size = [ITEM_SIZE, ITEM_SIZE] as const;
  const bgSp = slot({ name: 'bgSp', size });
  const itemSp = slot({ name: 'itemSp', size: [78, 78] });
  const levelLb = label({ name: 'levelLb', style: 'level', fontSize: 22 });
  const lvBgSp = image(`${SCREENS}/level`, { name: 'lvBgSp', at: [0, -48], size: [56, 28] }).add(levelLb);
  const starLb = label({ name: 'starLb', style: 'level', fontSize: 22 });
  const starBgSp = image(`${COMMON}/star`, { name: 'starBgSp', at: [-42, 42], size: [40, 40] }).add(starLb);
  const veil = image(`${SCREENS}/item_got`, { name: 'veil', size });
  const plus = image(`${COMMON}/plus`, { name: 'plus' });
  const rise = image(`${SCREENS}/round_next`, { name: 'rise', at: [40, 40], scale: 0.38, angle: 90 });
  const selected = image(`${SCREENS}/item_ready`, { name: 'selected', hidden: true });
  const dot = redDot({ at: [50, 50] });
  const root = node({ ...place, size }, [selected, bgSp, itemSp, veil, plus, lvBgSp, starBgSp, rise, dot]);
  root.with('Button', { pressScale: PRESS_SCALE });
  const state = root.with(
    'StateView',
    states(
      { of: veil, shown: [true, false, false, false] },
      { of: plus, shown: [false, true, false, false] },
      { of: lvBgSp, shown: [false, false, true, true] },
      { of: rise, shown: [false, false, true, false] },
    ),
  );
  return root.with('BeastSlotComp', {
    bgSp,
    itemSp,
    levelLb,
    starBgSp: starBgSp.node,
    starLb,
    selected: selected.node,
    redPoint: dot.with('RedNodeComp'),
    state,
  });
}

/** A property with its value and, if `grows`, with its next value. */
export function attrRow(width: number, grows = false, dark = false): Handle<Components['BeastAttrRow']> {
  const left = -width / 2;
  const [words, sum] = dark ? (['name', 'number'] as const) : (['body', 'sum'] as const);
  const attrLb = label({ name: 'attrLb', style: words, align: 'left', at: [left + 12, 0] });
  const attrValLb = label({
    name: 'attrValLb',
    style: sum,
    fontSize: 24,
    align: 'right',
    at: [grows ? 40 : -left - 12, 0],
  });
  const root = node({ name: 'attr', size: [width, 38] }, [attrLb, attrValLb]);
  if (!grows) return root.with('BeastAttrRow', { attrLb, attrValLb });
  const next = label({
    name: 'next',
    style: sum,
    fontSize: 24,
    colour: dark ? textColours.enoughOnDark : textColours.enough,
    align: 'right',
    at: [-left - 12, 0],
  });
  const arrow = label({ name: 'arrow', text: '→', style: words, at: [(width / 2 + 40) / 2 - 10, 0] });
  root.add(arrow, next);
  return root.with('BeastAttrRow', { attrLb, attrValLb, nextAttrValLb: next });
}
