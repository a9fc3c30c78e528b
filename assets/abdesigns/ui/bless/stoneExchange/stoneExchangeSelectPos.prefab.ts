import { button, COMMON, image, label, panel, popup, slot } from '../../../../kit';
import { PRESS_SCALE } from '../../../../kit/pieces/touch';
import { node } from '../../../../prefab';
import { suitBlock } from '../../tysys/sysstone/pieces';

/* Chooses the slot for which the stone is made; the stone's frame is turned accordingly. */

const posArray = Array.from({ length: 6 }, (_, i) => {
  const size = [92, 84] as const;
  const selectIcon = image(`${COMMON}/tab_on`, { name: 'chosen', size });
  const posIcon = image(`${COMMON}/tab`, { name: 'ground', size });
  const stoneIcon = node({ name: 'icon', size: [46, 46] }).with('Sprite');
  const face = node({ name: `place${i + 1}`, at: [(i - 2.5) * 100, 26], size }, [
    posIcon,
    selectIcon,
    stoneIcon,
  ]);
  const btn = face.with('Button', { pressScale: PRESS_SCALE });
  return face.with('StoneExchange/UIStoneSelectPosItem', {
    posIcon,
    stoneIcon,
    selectIcon: selectIcon.node,
    btn,
  });
});
const stoneBgKuang = node({ name: 'frame', at: [0, 206], size: [190, 190] }).with('Sprite');
const stoneIcon = node({ name: 'icon', at: [0, 206], size: [112, 112] }).with('Sprite');
const stoneName = label({ name: 'name', style: 'heading', at: [0, 96] });
const mainAttr = label({ name: 'attribute', at: [0, -54], size: [590, 36] });
const suitInfo = suitBlock({ at: [0, -92], width: 570, fontSize: 22 });
const btn = button('yellow', { text: '兑换', width: 280, size: 'large', at: [0, -284] });
const resIcon = slot({ name: 'price', at: [-50, -206], size: [46, 46] });
const resNum = label({ name: 'num', style: 'sum', align: 'left', at: [-18, -206] });

export default popup(
  panel({ title: '选择部位', size: [672, 780] }, [
    stoneBgKuang,
    stoneIcon,
    stoneName,
    ...posArray,
    mainAttr,
    suitInfo,
    resIcon,
    resNum,
    btn,
  ]),
).with('StoneExchange/UIStoneExchangeSelectPos', {
  posArray,
  stoneBgKuang,
  stoneIcon,
  mainAttr,
  stoneName,
  resIcon,
  resNum,
  btn,
  suitInfo,
});
