import { button, image, label, sideBySide } from '../../../kit';
import { node } from '../../../prefab';
import { attributeLine, FOOT_LINE, IMG, inPairs, PLACES, weaponItem, weaponName } from './pieces';

/* The question before a weapon is reset: shows its current upgrades. */

const CELL = [332, 46] as const;
const heading = (text: string, y: number) => label({ text, style: 'heading', fontSize: 25, at: [0, y] });

const wpIconUI = weaponItem();
const wpNameUI = weaponName();
const loAttrs = node(
  { name: 'values', size: [720, 0] },
  PLACES.map((i) => attributeLine(320, { name: `value${i}`, at: inPairs(i, CELL, -52) })),
);
const loWashAttrs = node(
  { name: 'washed', size: [720, 0] },
  [0, 1, 2, 3, 4].map((i) =>
    attributeLine(324, { name: `place${i + 1}`, dark: true, at: inPairs(i, CELL, -240) }),
  ),
);
const spNoWash = label({ name: 'unwashed', text: 300060, style: 'itemName', at: [0, -306] });
const loCost = sideBySide({ name: 'costs', at: [-166, -476] }, []);
const btReset = button('danger', {
  name: 'reset',
  text: 200339,
  width: 300,
  size: 'large',
  at: [92, FOOT_LINE + 64],
});

export default node({ size: [720, 0] }, [
  wpIconUI,
  wpNameUI,
  heading('升级属性', -32),
  loAttrs,
  heading('洗练属性', -212),
  image(`${IMG}/plate`, { name: 'ground', at: [0, -308], size: [676, 146] }),
  loWashAttrs,
  spNoWash,
  loCost,
  btReset,
]).with('WpResetMainUI', {
  wpIconUI,
  wpNameUI,
  loAttrs,
  loWashAttrs,
  loCost,
  spNoWash: spNoWash.node,
  btReset,
});
