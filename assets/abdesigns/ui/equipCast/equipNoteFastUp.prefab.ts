import {
  assetItem,
  button,
  dialog,
  image,
  label,
  numberPicker,
  popup,
  SCREENS,
  sideBySide,
} from '../../../kit';

const curAsset = assetItem({ name: 'source', at: [-140, 152] });
const nextAsset = assetItem({ name: 'target', at: [140, 152], scale: 1.2 });
const sums = (y: number) => ({
  has: label({ name: 'has', style: 'sum', fontSize: 25, align: 'left' }),
  needed: label({ name: 'needed', style: 'sum', fontSize: 25, align: 'left' }),
  at: [0, y] as const,
});
const [own, goal] = [sums(70), sums(24)];
const held = sideBySide({ name: 'held', at: [-140, 70], gap: 0 }, [own.has, own.needed]);
const targetDesLb = label({ name: 'words', align: 'left' });
const targetLayout = sideBySide({ name: 'wanted', at: [140, 58], gap: 6 }, [
  targetDesLb,
  goal.has,
  goal.needed,
]);
const selectNumComp = numberPicker({ name: 'amount', width: 500, at: [0, -22] });
const costLayout = sideBySide({ name: 'costs', at: [0, -110] }, []);
const upBtn = button('yellow', { name: 'compose', text: '合成', width: 260, at: [0, -198] });

export default popup(
  dialog({ title: '笔记合成', size: [600, 560], close: true }, [
    curAsset,
    image(`${SCREENS}/becomes`, { name: 'arrow', at: [0, 152], scale: 0.7 }),
    nextAsset,
    held,
    targetLayout,
    selectNumComp,
    costLayout,
    upBtn,
  ]),
).with('EquipNoteFastUpView', {
  curAsset,
  curHasLb: own.has,
  curMaxLb: own.needed,
  nextAsset,
  targetLayout,
  targetDesLb,
  targetCurLb: goal.has,
  targetMaxLb: goal.needed,
  selectNumComp,
  costLayout,
  upBtn,
});
