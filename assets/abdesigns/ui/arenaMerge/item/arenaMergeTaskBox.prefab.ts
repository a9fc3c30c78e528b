import { bar, image, label, readyLight, SCREENS, states } from '../../../../kit';
import { touchable } from '../../../../kit/pieces/touch';
import { node } from '../../../../prefab';

const WIDTH = 500;
const look = (name: string) => `${SCREENS}/box_${name}`;

/* The number of matches today, and the chests that it opens. */

const box = image(look('closed'), { name: 'box', size: [68, 68] });
const light = readyLight(box, 150);
const num = label({ name: 'num', style: 'sum', fontSize: 23, at: [0, -52] });
const chest = touchable({ name: 'chest', size: [88, 88] }, light, box, num);
const state = chest.with(
  'StateView',
  states(
    { of: light, shown: [false, true, false] },
    { of: box, image: [look('open'), look('ready'), look('closed')], grey: [true, false, false] },
  ),
);
chest.with('arenaMerge/UIArenaMergeBoxItem', { num, state, btn: chest.get('Button') });

const boxNode = node({ name: 'chests', anchor: [0, 0.5], at: [-WIDTH / 2, 8], size: [WIDTH, 88] }, [chest]);
const progress = bar('experience', { name: 'bar', width: WIDTH, size: 'small' });
const battleNum = label({ name: 'num', style: 'pillNext', fontSize: 28 });
const btnBattle = touchable(
  { name: 'battles', at: [-WIDTH / 2, 0], size: [92, 52] },
  image(`${SCREENS}/milestone_on`, { size: [92, 52] }),
  battleNum,
);
const caption = label({
  text: '每日宝箱：打满场数就能领取，输了也算',
  style: 'heading',
  fontSize: 25,
  at: [0, 76],
});

export default node({ size: [640, 190] }, [caption, progress, btnBattle, boxNode]).with(
  'arenaMerge/UIArenaMergeTaskBox',
  { battleNum, progress, boxNode, btnBattle },
);
