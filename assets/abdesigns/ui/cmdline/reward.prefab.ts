import { button, COMMON, image, item, label, reward, screen } from '../../../kit';
import { qualityColours } from '../../../kit/colours';
import { ART } from './screenParts';

/* The screen of rewards after a success. */

const ITEMS = [
  [6, `${ART}/crown`, '1', '王者之冠'],
  [5, `${ART}/potion`, '12', '经验药剂'],
  [5, `${ART}/stone`, '3', '紫晶灵石'],
  [4, `${ART}/tasks`, '20', '召唤卷轴'],
  [4, `${ART}/flask`, '8', '魔力药水'],
  [3, `${ART}/key`, '5', '宝箱钥匙'],
  [3, `${COMMON}/diamond`, '200', '钻石'],
  [2, `${COMMON}/coin`, '5.2万', '金币'],
] as const;

const items = ITEMS.map(([quality, icon, count, name], i) =>
  item({ quality, icon, count, at: [-234 + (i % 4) * 156, 96 - Math.floor(i / 4) * 200] }).add(
    label({ text: name, style: 'itemName', colour: qualityColours(quality).name[1], at: [0, -81] }),
  ),
);

export default screen(
  image('ui/bigBG/town'),
  image('resources/common/img3/cm_di_white', { size: [720, 1280], tint: '#150B24', opacity: 204 }),
  reward({}, [
    ...items,
    button('yellow', { text: '收下', size: 'large', width: 280, at: [0, -358] }),
    label({ text: '点击空白处关闭', style: 'light', at: [0, -455] }),
  ]),
);
