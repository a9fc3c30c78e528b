import { ASSET } from '../../../../src/base/ASSET';
import { between, button, chips, empty, label, list, page, sheet, states, tabs, tabsOf } from '../../../kit';
import { node } from '../../../prefab';

const kinds = tabs(['道具', '碎片', '装备', '灵石', '神兽'], {
  width: 688,
  at: [0, -60],
  reds: ['bagPro', 'bagHpic'],
});
const things = list({
  size: [720, 900],
  grid: true,
  gap: 26,
  edge: 16,
  row: 'ui/commonDuel/assets/assetItem',
});
const listComp = things.with('BagListComp');
// stands beside the list, which is hidden while it is empty
const nothing = empty('', { at: [0, -54], hidden: true });
things.get('List').set({ nothing });
// pieces have a bar below them
const rows = things.child('view/content').get('Layout');
const stateView = things.with('StateView', states({ of: rows, rowGap: [14, 39] }));

const btnStoneSwitch = button('blue', { text: '转换', width: 150, size: 'small', at: [110, 0] });
const btnStoneSell = button('green', { text: '出售', width: 150, size: 'small', at: [272, 0] });
const stoneNum = label({ style: 'number', align: 'left', at: [-240, 0] });
const stones = node({ name: 'stones', at: [0, -6], size: [720, 80] }, [
  stoneNum,
  btnStoneSwitch,
  btnStoneSell,
]);

const grid = between(things, 108, 0);
const paper = sheet({ top: 104 }, [kinds]).add(nothing, grid);
const purse = chips();
const root = page({ title: 7104007, help: 3140002, purse, foot: [stones] }, [paper]);
root.with('ResourceBarsComp', {
  parentNode: purse,
  compList: [
    { proId: ASSET.coin, isShowAddBtn: true },
    { proId: ASSET.diamond, isShowAddBtn: true },
  ],
});
const state = paper.with('StateView', states({ of: stones, shown: [false, true] }));

export default root.with('BagComp', {
  list: listComp,
  stateView,
  btnTab: kinds.get('Button/UIBtnTab'),
  btnScale: tabsOf(kinds),
  state,
  btnStoneSwitch,
  btnStoneSell,
  stoneNum,
});
