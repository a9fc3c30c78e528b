import { SysDefine } from '../../../../src/base/SysDefine';
import { button, countDown, entry, image, label, opens, plaque } from '../../../kit';
import { node } from '../../../prefab';
import { BRACKET, calls, COURT, opensShop, shopEntry, stage } from '../godWar/pieces';

/*
 * Shown before the cross-server god war begins.
 */

const time = countDown({ name: 'time', style: 'number', fontSize: 40, at: [0, 330] });
const decLb1 = label({ name: 'servers', style: 'name', fontSize: 28, at: [0, -226] });
const decLb2 = label({ name: 'seats', style: 'name', fontSize: 28, at: [0, -284] });
const reward = entry('ui/icon/sys_icon/sys_45', '奖励', { name: 'reward', at: [-308, 300] });
const shop = shopEntry([308, 300]);
const prog = button('yellow', { name: 'local', text: '本服神战', width: 380, at: [40, -4] });
const [root, back] = stage({ title: 7104099, ground: `${COURT}/night_court`, foot: [prog] }, [
  node({ name: 'court', size: [720, 1000] }, [
    plaque(2420034, { at: [0, 396] }),
    time,
    image('ui/common/winners/light', { anchor: [0.5, 0], at: [0, -170] }),
    image(`${BRACKET}/cup`, { at: [0, 60], scale: 1.3 }),
    decLb1,
    decLb2,
    reward,
    shop,
  ]),
]);
root.with('ClickOptComp', { optItems: [opensShop(shop), opens(reward, SysDefine.GodWarCrossReward)] });
const view = root.with('GodWarCrossReadyView', { countDown: time, decLb1, decLb2 });
calls(back, view, 'onClickClose');
calls(prog, view, 'onClickProg');
export default view;
