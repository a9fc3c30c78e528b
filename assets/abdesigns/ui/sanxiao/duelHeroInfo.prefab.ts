import { image, label, states } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { type AnyHandle, node } from '../../../prefab';

const QUALITIES = [1, 2, 3, 4, 5];
const PITCH = 68;

/** The number of a family's pieces by quality, from white to orange. */
const row = (i: number) => {
  const heroIcon = node({ name: 'head', size: [52, 58], at: [-176, 0] }).with('Sprite');
  const bg = QUALITIES.map((quality) =>
    image(`ui/sanxiao/img3/hc_type1_0${quality}`, {
      name: `bg${quality}`,
      at: [-112 + (quality - 1) * PITCH, 0],
    }),
  );
  const numTx = QUALITIES.map((quality) =>
    label({ name: `num${quality}`, text: '0', style: 'round', at: [-112 + (quality - 1) * PITCH, 0] }),
  );
  const parts: AnyHandle[] = [heroIcon, ...bg, ...numTx];
  const line = node({ name: `row${i}`, at: [0, 66 - i * 66], size: [400, 60] }, parts);
  const state = line.with('StateView', states({ of: heroIcon, shown: [true, true, true] }));
  return line.with('xiaoXiao/UIDuelHeroItemInfo', { heroIcon, bg, numTx, state });
};

const item = [0, 1, 2].map(row);
/* The details, above the button because the board lies below. */
const nodeInfo = image('resources/common/img/tip', {
  name: 'details',
  at: [126, 136],
  size: [420, 216],
  hidden: true,
}).add(...item);
const txNum = label({ name: 'sum', text: '0', style: 'number', align: 'left', at: [-8, 0] });
const arrow = image('ui/common/img/drop', { name: 'arrow', at: [64, 0], scale: [1, -1] });
const btn = image('ui/common/img/chip', { name: 'all', size: [168, 48] })
  .add(image('ui/common/img/swords', { at: [-56, 0] }), txNum, arrow)
  .with('Button', { pressScale: PRESS_SCALE });

export default node({ size: [168, 48] }, [nodeInfo, btn]).with('xiaoXiao/UIDuelHeroInfo', {
  item,
  txNum,
  btn,
  nodeInfo: nodeInfo.node,
  arrow,
});
