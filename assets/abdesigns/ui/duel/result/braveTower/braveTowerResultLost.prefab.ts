import { AS_NEEDED, button, image, label, LINE, screen } from '../../../../../kit';
import { night } from '../../../../../kit/colours';
import { color, node } from '../../../../../prefab';
import { floorResult } from './pieces';

/* A lost fight in a brave tower: the winner in cold light, and ways to get stronger. */

const loway = node({ name: 'ways', at: [0, -336], size: [620, 140] }).with('Layout', {
  type: LINE,
  resizeMode: AS_NEEDED,
  spacingX: 6,
});
const tips = label({ style: 'light', fontSize: 22, at: [0, -430] });
const uiLostWay = node({ name: 'lostWay' }, [
  image('resources/common/img/tip', { size: [680, 206], at: [0, -358] }),
  loway,
  tips,
]).with('LostWay', { loway, tips });

const { content, sk, uiTaskItems, fields } = floorResult(14, [uiLostWay]);
const btnSure = button('blue', { name: 'sure', text: '返回', size: 'large', width: 216, at: [-124, -526] });
const btnNext = button('yellow', { name: 'next', text: '再战', size: 'large', width: 216, at: [124, -526] });

const root = screen(
  image('ui/duel/img/light_lost', { name: 'light', at: [0, 386] }),
  node({ name: 'prize', at: [0, 176] }, [sk]),
  image('ui/duel/img/ribbon_lost', { name: 'ribbon', at: [0, 96] }),
  image('ui/common/img/word_lost', { name: 'word', at: [0, 104] }),
  content,
  btnSure,
  btnNext,
);
root.with('EntitySettingComp', {
  screenShot: true,
  screenShotBlur: true,
  maskOpen: true,
  maskColor: color(`${night.veil}D2`),
});

export default root.with('BraveTower/UIBraveTowerResult', {
  content: content.with('BraveTower/UIBraveTowerResultContent', { ...fields, uiLostWay }),
  uiTaskItems,
  btnSure,
  btnNext,
  sk,
});
