import { button, image, label, popup, dialog, SCREENS } from '../../../kit';
import { column, richLine } from './lines';
import { beastHead } from './pieces';

const [preBeastItem, nextBeastItem] = [
  beastHead({ name: 'before', at: [-130, 110] }),
  beastHead({ name: 'after', at: [130, 110] }),
];
const [preLvLb, nextLvLb] = [
  label({ name: 'preLv', style: 'sum', at: [-130, 24] }),
  label({ name: 'nextLv', style: 'sum', colour: '#069529', at: [130, 24] }),
];
const light = image(`${SCREENS}/paper_rays`, { at: [130, 110], size: [230, 230] });
const arrow = image(`${SCREENS}/becomes`, { at: [0, 110], scale: 0.7 });
const descLy = column(richLine(480), { name: 'words', at: [0, -14] }, 8);
const confirm = button('yellow', { name: 'close', text: 70010, width: 240, at: [0, -196] });

export default popup(
  dialog({ title: '升级成功', size: [580, 540] }, [
    light,
    preBeastItem,
    arrow,
    nextBeastItem,
    preLvLb,
    nextLvLb,
    descLy,
    confirm,
  ]),
).with('BeastLvUpSuccesUI', { preBeastItem, nextBeastItem, preLvLb, nextLvLb, descLy });
