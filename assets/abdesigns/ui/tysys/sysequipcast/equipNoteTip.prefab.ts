import { assetItem, button, dialog, label, popup, states, notice } from '../../../../kit';

const WIDTH = 496;
/** The y of the buttons. */
const LOWER = -124;
const asset = assetItem({ name: 'assetItem', at: [-184, 94] });
const nameLb = label({ name: 'name', style: 'tip', align: 'left', at: [-108, 120] });
const hasLb = label({ name: 'has', style: 'amount', fontSize: 24, align: 'left', at: [-108, 74] });
const desLb = label({ name: 'words', wrap: WIDTH, align: 'left', at: [-WIDTH / 2, 12] });
const combineBtn = button('yellow', { name: 'compose', text: '合成', width: 210, at: [118, LOWER] });
const getBtn = button('blue', { name: 'get', text: '获取', width: 210, at: [-118, LOWER] });
const root = popup(
  dialog({ title: '笔记', size: [560, 412], close: true }, [
    notice([508, 140], { at: [0, 96] }),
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
        [-118, LOWER],
        [0, LOWER],
      ],
    },
  ),
);

export default root.with('EquipNoteTipView', { state, asset, nameLb, hasLb, desLb, combineBtn, getBtn });
