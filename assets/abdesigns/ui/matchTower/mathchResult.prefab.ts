import type { EntityAnimType } from '../../../../src/framework/ecs/EntityAnimType';
import { button, dialog, image, label, reward, screen, sideBySide, states } from '../../../kit';
import { night } from '../../../kit/colours';
import { SCREEN } from '../../../kit/measures';
import { color, node } from '../../../prefab';

const APPEAR: EntityAnimType.openAnim3 = 3;
const VANISH: EntityAnimType.closeAnim5 = 5;

/* The result of the game: all enemies are beaten, or one was too strong. */

const gold = '#FFDB6B';
const win_resName = label({ name: 'thing', style: 'light', fontSize: 30 });
const win_resNum = label({ name: 'amount', style: 'number', fontSize: 40, colour: gold });
const win_time = label({ name: 'time', style: 'number', fontSize: 34 });
const win_btn = button('yellow', { name: 'goOn', size: 'large', width: 300, at: [0, -216] });
const won = reward({ text: '通关', height: 330, prize: image('ui/common/img/crown_first', { scale: 2.6 }) }, [
  sideBySide({ name: 'gained', at: [0, 76], gap: 10 }, [win_resName, win_resNum]),
  sideBySide({ name: 'needed', at: [0, 8], gap: 10 }, [
    label({ text: '用时', style: 'light', fontSize: 26 }),
    win_time,
  ]),
  win_btn,
]).set({ name: 'won' });

const lose_btnBack = button('blue', { name: 'leave', text: '离开', width: 200, at: [-116, -70] });
const lost_btnBattle = button('yellow', { name: 'again', text: '再来一次', width: 230, at: [112, -70] });
const lost = dialog({ name: 'lost', title: '打不过他', size: [560, 308] }, [
  label({ text: '先打数字小的，变强了再来！', style: 'heading', fontSize: 30, at: [0, 46] }),
  lose_btnBack,
  lost_btnBattle,
]);

const root = screen(node({ name: 'ui', size: SCREEN }, [won, lost]));
root.with('EntitySettingComp', {
  maskOpen: true,
  maskColor: color(`${night.veil}A6`),
  isOcclusion: false,
  animTypeOpen: APPEAR,
  animTypeClose: VANISH,
});
const state = root.with(
  'StateView',
  states({ of: won, shown: [true, false] }, { of: lost, shown: [false, true] }),
);
export default root.with('UIMathchTowerResult', {
  state,
  win_resName,
  win_resNum,
  win_time,
  win_btn,
  lose_btnBack,
  lost_btnBattle,
  win_btnText: win_btn.child('Label').get('Label'),
});
