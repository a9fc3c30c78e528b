import { button, COMMON, image, label, panel, popup, states } from '../../../kit';
import { type AnyHandle, node } from '../../../prefab';

/* The player's own workshop, the remaining robberies, and the time until the next capture. */

const citySp = image('ui/warGame/img/ljgf_build_8', { name: 'shop', at: [0, 194] });
const levelLb = label({ name: 'level', style: 'sign' });
const cityLevelGrp = image(`${COMMON}/sign`, { name: 'sign', at: [0, 88], size: [120, 38] }).add(levelLb);
const occupyLb = label({ name: 'occupied', style: 'heading', at: [0, 34] });

const row = (text: string, y: number, ...right: readonly AnyHandle[]) =>
  image(`${COMMON}/field`, { at: [0, y], size: [592, 64] }).add(
    label({ text, style: 'caption', align: 'left', at: [-272, 0] }),
    ...right,
  );
const value = (name: string, x = 250) =>
  label({ name, style: 'sum', fontSize: 25, align: 'right', at: [x, 0] });

const occupyOverLb = value('left');
const bhCdLb = value('safe');
const robTimesLb = value('robs');
const robCdLb = value('rest', 110);
const btnClear = button('green', { name: 'clear', text: '清除', width: 130, size: 'small', at: [212, 0] });
const bhInfoParent = row('保护剩余', -236, bhCdLb);
const left = row('占领剩余', -164, occupyOverLb);
const btnLook = button('yellow', { name: 'look', text: '前往工坊', width: 260, at: [0, -334] });

const content = node({ name: 'content' }, [
  image('ui/warGame/img/view', { at: [0, 192] }),
  citySp,
  cityLevelGrp,
  occupyLb,
  left,
  bhInfoParent,
  row('今日剩余抢夺', -20, robTimesLb),
  row('占领冷却', -92, robCdLb, btnClear),
  btnLook,
]);
const window = panel({ title: '我的工坊', size: [672, 856] }, [content]);
const root = popup(window);
// the second state is for players without a workshop
const rootState = root.with(
  'StateView',
  states(
    { of: left, shown: [false, true] },
    {
      of: window,
      size: [
        [672, 620],
        [672, 856],
      ],
    },
    {
      of: content,
      at: [
        [0, -118],
        [0, 0],
      ],
    },
  ),
);
export default root.with('WarMyOccupyUI', {
  rootState,
  citySp,
  cityLevelGrp: cityLevelGrp.node,
  levelLb,
  occupyLb,
  robTimesLb,
  occupyOverLb,
  robCdLb,
  btnClear,
  bhInfoParent: bhInfoParent.node,
  bhCdLb,
  btnLook,
});
