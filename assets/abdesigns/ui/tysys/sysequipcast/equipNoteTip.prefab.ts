import { assetItem, button, dialog, label, popup, states, notice } from '../../../../kit';

const WIDTH = 496;
const asset = assetItem({ name: 'assetItem', at: [-184, 78] });
const nameLb = label({ name: 'name', style: 'tip', align: 'left', at: [-108, 104] });
const hasLb = label({ name: 'has', style: 'amount', fontSize: 24, align: 'left', at: [-108, 58] });
const desLb = label({ name: 'words', wrap: WIDTH, align: 'left', at: [-WIDTH / 2, 2] });
const combineBtn = button('yellow', { name: 'compose', text: '合成', width: 210, at: [118, -112] });
const getBtn = button('blue', { name: 'get', text: '获取', width: 210, at: [-118, -112] });
const root = popup(
  dialog({ title: '笔记', size: [560, 380], close: true }, [
    notice([508, 140], { at: [0, 80] }),
    asset,
    nameLb,
    hasLb,
    desLb,
    combineBtn,
    getBtn,
  ]),
);
const state = root.with(
  'StateView',
  states(
    { of: combineBtn, shown: [true, false] },
    {
      of: getBtn,
      at: [
        [-118, -112],
        [0, -112],
      ],
    },
  ),
);

export default root.with('EquipNoteTipView', { state, asset, nameLb, hasLb, desLb, combineBtn, getBtn });
