import { bar, button, dialog, image, label, popup, SCREENS } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { ITEM_SIZE } from '../../../kit/measures';
import { color, node } from '../../../prefab';

const light = image(`${SCREENS}/paper_rays`, { at: [0, 96], scale: 1.05 });
const heroNode = node({ name: 'hero', at: [0, 96], size: [ITEM_SIZE, ITEM_SIZE], scale: 1.5 });
const unknown = label({ text: '?', style: 'festive', fontSize: 80, at: [0, 104] });
const title = node({ at: [0, -48] }).with('RichText', {
  fontSize: 24,
  color: color(textColours.body),
});
const progress = bar('experience', { name: 'bar', width: 500, size: 'large', at: [0, -108] });
const btn = button('yellow', { name: 'claim', text: '领取', width: 260, at: [0, -196] });

export default popup(
  dialog({ title: '积分奖励', size: [600, 560], close: true }, [
    light,
    heroNode,
    unknown,
    title,
    progress,
    btn,
  ]),
).with('UIRecruitShowHeroView', {
  title,
  btn,
  bar: progress,
  labelBar: progress.child('num').get('Label'),
  heroNode,
});
