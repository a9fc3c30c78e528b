import { assetItem, bar, button, COMMON, image, label, list, panel, popup } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { bookIcon } from './pieces';

const WIDTH = 608;
const LEFT = -WIDTH / 2;

const icon = bookIcon(
  120,
  { style: 'heading', fontSize: 30, align: 'left', at: [84, 32] },
  { name: 'book', at: [LEFT + 70, 196] },
);
const curLvLb = label({ name: 'now', style: 'sum', align: 'left', at: [LEFT + 154, 188] });
const nextLvLb = label({
  name: 'next',
  style: 'sum',
  colour: textColours.enough,
  align: 'left',
  at: [LEFT + 270, 188],
});
const progBar = bar('power', { name: 'bar', width: 430, at: [LEFT + 369, 148] });

const asset = assetItem({ name: 'assetItem', at: [LEFT + 74, 0], scale: 0.94 });
const nameLb = label({ name: 'name', style: 'heading', align: 'left', at: [LEFT + 144, 46] });
const desLb = label({ name: 'des', style: 'caption', align: 'left', at: [LEFT + 144, 26], wrap: 208 });
const hasLb = label({ name: 'has', style: 'sum', fontSize: 24, align: 'left', at: [LEFT + 204, -44] });
const oneBtn = button('yellow', { name: 'once', text: '使用', width: 116, size: 'small', at: [112, 0] });
const mulBtn = button('blue', { name: 'often', text: '多个', width: 116, size: 'small', at: [238, 0] });
const row = image(`${COMMON}/row`, { name: 'item', size: [WIDTH, 148] })
  .add(
    asset,
    nameLb,
    desLb,
    label({ text: '拥有', style: 'caption', align: 'left', at: [LEFT + 144, -44] }),
    hasLb,
    oneBtn,
    mulBtn,
  )
  .with('CastSpeedRow', { asset, nameLb, desLb, hasLb, oneBtn, mulBtn });
const items = list({ name: 'items', size: [WIDTH, 420], at: [0, -124], row });

export default popup(
  panel({ title: '研究加速', size: [672, 740] }, [
    icon,
    curLvLb,
    label({ text: '→', at: [LEFT + 250, 188] }),
    nextLvLb,
    progBar,
    items,
  ]),
).with('EquipCastSpeedView', {
  icon,
  curLvLb,
  nextLvLb,
  progBar,
  timeLb: progBar.child('num').get('Label'),
  list: items,
});
