import { AS_NEEDED, button, dialog, label, labelOf, LINE, popup, states } from '../../../kit';
import { node } from '../../../prefab';

const title = label({ text: 701001, style: 'plaque' });
const rewardLo = node({ name: 'rewards', at: [0, 26], size: [116, 116] });
rewardLo.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 20, alignVertical: true });
const hint = label({ style: 'caption', at: [0, 112] });
const leftBtn = button('blue', { text: '确定', width: 200, at: [0, -112] });
const rightBtn = button('yellow', {
  text: '双倍领取',
  width: 220,
  at: [120, -112],
  icon: 'ui/icon/item/item_26',
});

const window = dialog({ title, size: [560, 400], close: true }, [hint, rewardLo, leftBtn, rightBtn]);
const stateView = window.with(
  'StateView',
  states(
    { of: hint, text: ['达成条件后可以领取', '可以领取了！', '观看视频可以领取双倍奖励', '奖励已经领取'] },
    {
      of: leftBtn,
      at: [
        [0, -112],
        [0, -112],
        [-130, -112],
        [0, -112],
      ],
    },
    { of: labelOf(leftBtn), text: ['确定', '领取', '领取', '确定'] },
    { of: rightBtn, shown: [false, false, true, false] },
  ),
);

export default popup(window).with('TaskRewardUI', {
  stateView,
  rewardLo,
  leftBtn,
  rightBtn,
  title: title.get('LabelEx'),
});
