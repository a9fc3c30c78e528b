import {
  AS_NEEDED,
  COMMON,
  image,
  label,
  LINE,
  lock,
  redDot,
  SCREENS,
  states,
  touchable,
} from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';
import { buttonFace } from './parts';

/* A camp for trials: its rewards, its requirements and the progress of its trial. */

const SIZE = [608, 212] as const;
const RIGHT = 198;

const lbName = label({ name: 'name', style: 'heading' });
const btOutRule = touchable({ name: 'rules' }, image(`${SCREENS}/round_help`, { scale: 0.5 }));
const title = node({ name: 'title', anchor: [0, 0.5], at: [-280, 78], size: [0, 44] }, [lbName, btOutRule]);
title.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: -8, alignVertical: true });

const line = (name: string, y: number, height: number, spacingX: number) => {
  const row = node({ name, anchor: [0, 0.5], at: [-280, y], size: [0, height] });
  return row.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX, alignVertical: true }).node;
};
const loReward = line('output', 6, 84, 14);
const loStars = line('stars', -70, 52, 4);
const lbcdDec = label({ name: 'wants', style: 'caption' });
const lbcd = label({ name: 'sum', style: 'sum', fontSize: 24 });
const sum = line('needs', -70, 52, 4);
sum.add(image(`${COMMON}/star`, { size: [30, 30] }), lbcdDec, lbcd);

const lbStaticOrCondition = label({ name: 'state', style: 'caption', at: [RIGHT, 60], size: [190, 32] });
const lbTime = label({ name: 'time', style: 'sum', fontSize: 26, at: [RIGHT, 28] });

const faces = [
  buttonFace('yellow', { text: 3080020, width: 156 }),
  buttonFace('blue', { text: 3080014, width: 156 }),
  buttonFace('green', { text: 3080024, width: 156 }),
  buttonFace('disabled', { text: 3080020, width: 156 }),
];
const closed = lock({ name: 'lock', at: [64, 26], size: [40, 40] });
const ready = redDot({ at: [68, 30] });
const fresh = redDot({ name: 'newPoint', at: [68, 30] });
const btTest = touchable({ name: 'test', at: [RIGHT, -36], size: [156, 72] }, ...faces, closed, ready, fresh);

const root = image(`${COMMON}/row`, { size: SIZE }).add(
  title,
  loReward,
  loStars,
  sum,
  lbStaticOrCondition,
  lbTime,
  btTest,
);
root.with('Button', { pressScale: PRESS_SCALE });
root.with(
  'StateView',
  states(
    { of: root, image: [`${COMMON}/row`, `${COMMON}/row`, `${COMMON}/row_on`, `${COMMON}/row`] },
    ...faces.map((of, i) => ({ of, shown: faces.map((_, state) => state === i) })),
    { of: closed, shown: [false, false, false, true] },
  ),
);
export default root.with('CampTestItemUI', {
  lbName,
  lbTime,
  lbStaticOrCondition,
  loReward,
  loStars,
  btTest,
  btOutRule,
  lbcdDec,
  lbcd,
  redNode: ready.with('RedNodeComp'),
  newNode: fresh.with('RedNodeComp'),
});
