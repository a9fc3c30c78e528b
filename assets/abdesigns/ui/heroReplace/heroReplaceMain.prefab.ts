import {
  assetItem,
  between,
  button,
  chips,
  COMMON,
  costLine,
  image,
  label,
  LINE,
  list,
  page,
  SCREENS,
  sheet,
  states,
} from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { type AnyHandle, node } from '../../../prefab';

/* Exchanges heroes: the heroes to hand in on the left, the reward for them on the right. */

const DIAMOND = 21;
const SIZE = [124, 124] as const;

/** The place of a hero to hand in. Its states: chosen, still empty, handed in. */
const plus = image(`${COMMON}/plus`, { name: 'plus', at: [42, 42] });
const tick = image(`${SCREENS}/got`, { name: 'done' });
const cost = node({ name: 'costItem', size: SIZE }, [assetItem({ name: 'assetItem' }), plus, tick]);
cost.with('Button', { pressScale: PRESS_SCALE });
cost.with(
  'StateView',
  states({ of: plus, shown: [false, true, false] }, { of: tick, shown: [false, false, true] }),
);

const line = (name: string, x: number, width: number, first: AnyHandle) => {
  const all = node({ name, at: [x, 52], size: [width, SIZE[1]], scale: 0.93 }, [first]);
  all.with('Layout', { type: LINE, spacingX: 8 });
  return all;
};
const costs = line('cost', -140, 400, cost);
const targets = line('target', 208, 256, assetItem());

const buyBtn = button('yellow', { name: 'buy_btn', text: '置换', width: 250, size: 'small', at: [196, 0] });
const price = costLine({ name: 'costItem', at: [-220, 0], width: 210 });
const done = label({ text: '已置换', style: 'heading', at: [196, 0] });
const buy = node({ name: 'buy', at: [0, -70], size: [640, 72] }, [price, buyBtn, done]);
buy.with(
  'StateView',
  states(
    { of: price, shown: [true, false] },
    { of: buyBtn, shown: [true, false] },
    { of: done, shown: [false, true] },
  ),
);

const row = image(`${COMMON}/row`, { name: 'row', size: [688, 248] }).add(
  costs,
  image(`${SCREENS}/becomes`, { name: 'arrow', at: [68, 52], scale: 0.6 }),
  targets,
  buy,
);
const rows = list({ size: [720, 1000], gap: 12, edge: 12, row });
const words = label({
  text: '交出的英雄和神器会消失，不能换回',
  style: 'heading',
  fontSize: 25,
  at: [0, -44],
});
const paper = sheet({ top: 104 }, [words]).add(between(rows, 80, 0));
const purse = chips();
const root = page({ title: 7104094, help: 3140017, purse }, [paper]);
root.with('ResourceBarsComp', { parentNode: purse, compList: [{ proId: DIAMOND, isShowAddBtn: true }] });
export default root.with('HeroReplaceMainView', { list: rows });
