import { button, COMMON, image, label, panel, redDot, screen, slot, states } from '../../../../kit';
import { call, frame, node } from '../../../../prefab';

/* A slot machine with three reels that draws the player's camp. */

const BOSSES = 'ui/eggUnion/img/boss_';
const reels = [-198, 0, 198].map((x, i) => {
  const unknowNode = slot({
    name: 'camp',
    picture: `${BOSSES}${i % 2 ? 'chicken' : 'egg'}`,
    size: [142, 146],
  });
  const window = node({ name: 'window', size: [172, 236] }, [unknowNode]);
  window.with('Mask');
  const reel = node({ name: `reel${i}`, at: [x, 10] }, [
    image('ui/eggUnion/img/reel'),
    window,
    image('ui/eggUnion/img/reel_shade'),
  ]);
  return reel.with('EggUnionSelCampItem', {
    unknowNode,
    eggSf: frame(`${BOSSES}egg`),
    chickenSf: frame(`${BOSSES}chicken`),
    accelerate: 1400,
    maxSpeed: 1400,
    maxSpeedTime: 0.6,
  });
});

const campLb = label({ name: 'joined', style: 'heading', fontSize: 32, at: [0, -186] });
const unknown = label({ name: 'unknown', text: '转轮决定你的阵营，活动期间不能更换', at: [0, -186] });
const confirm = button('yellow', { name: 'confirm', text: '', width: 300, size: 'large', at: [0, -276] });
const words = confirm.child('Label');
const dot = redDot({ at: [134, 40] });
confirm.add(dot);

const root = screen(
  panel({ title: '加入阵营', size: [672, 720], close: false }, [
    label({ text: '小鸡和彩蛋吵个不停，转轮会把你带到哪一边？', wrap: 560, at: [0, 210] }),
    ...reels,
    image(`${COMMON}/thread`, { at: [0, -150], size: [560, 4] }),
    unknown,
    campLb,
    confirm,
  ]),
);
const state = root.with(
  'StateView',
  states(
    { of: unknown, shown: [true, false] },
    { of: campLb, shown: [false, true] },
    { of: words.get('Label'), text: ['转动转轮', '进入阵营'] },
  ),
);
const view = root.with('EggUnionSelCampView', {
  items: reels,
  campLb,
  state,
  selRed: dot.with('RedNodeComp'),
});
confirm.set({ clickEvents: [call(view, 'onClickConfirm')] });
export default view;
