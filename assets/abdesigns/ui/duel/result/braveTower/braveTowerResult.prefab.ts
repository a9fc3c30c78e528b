import { button, reward, screen } from '../../../../../kit';
import { night } from '../../../../../kit/colours';
import { clip, color, node } from '../../../../../prefab';
import { floorResult } from './pieces';

const { content, sk, uiTaskItems, fields } = floorResult(146);
const btnSure = button('blue', { name: 'sure', text: '返回', size: 'large', width: 216, at: [-124, -334] });
const btnNext = button('yellow', {
  name: 'next',
  text: '下一层',
  size: 'large',
  width: 216,
  at: [124, -334],
});

const prize = node({ name: 'prize', at: [0, 70] }, [sk]);
const ui = reward({ word: 'won', height: 460, prize }, [content, btnSure, btnNext]);
ui.child('head/rays').with('ClipPlayer', { clips: [clip('ui/reward/rays')], autoPlay: true });
ui.with('ClipPlayer', { clips: [clip('ui/reward/rewardOpen')], autoPlay: true });

const root = screen(ui);
root.with('EntitySettingComp', {
  screenShot: true,
  screenShotBlur: true,
  maskOpen: true,
  maskColor: color(`${night.veil}C0`),
});

export default root.with('BraveTower/UIBraveTowerResult', {
  content: content.with('BraveTower/UIBraveTowerResultContent', fields),
  uiTaskItems,
  btnSure,
  btnNext,
  sk,
});
