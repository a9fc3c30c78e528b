import {
  ACROSS,
  AS_NEEDED,
  assetItem,
  button,
  COLUMNS,
  GRID,
  image,
  label,
  numberPicker,
  scene,
  screen,
  SCREENS,
  sheet,
  sideBySide,
} from '../../../kit';
import { node, point } from '../../../prefab';

/* Combines several notes into a better one. The list has a row of notes for each kind of equipment. */

const curAsset = assetItem({ name: 'source', at: [-180, 60], scale: 1.2 });
const numLb = label({ name: 'held', style: 'number', at: [-180, -38] });
const nextAsset = assetItem({ name: 'target', at: [150, 70], scale: 1.8 });
const stage = scene({ ground: 'ui/equipCast/img/hall', height: 960 }, [
  curAsset,
  numLb,
  image(`${SCREENS}/becomes`, { name: 'arrow', at: [-40, 60] }),
  image(`${SCREENS}/prize_light`, { name: 'light', at: [150, 70], size: [460, 460] }),
  nextAsset,
]);

const SCALE = 0.82;
const CELL = [134, 104] as const;
const item = assetItem({ name: 'assetItem', scale: SCALE });
const layout = node({ name: 'notes', at: [0, -244], size: [CELL[0] * 4, CELL[1] * 4] }, [item]);
layout.with('Layout', {
  type: GRID,
  startAxis: ACROSS,
  resizeMode: AS_NEEDED,
  constraint: COLUMNS,
  constraintNum: 4,
  cellSize: point(...CELL),
});
const selectNum = numberPicker({ name: 'amount', width: 520, at: [0, -508] });
const costLayout = sideBySide({ name: 'costs', at: [-176, -610] }, []);
const confirmBtn = button('yellow', {
  name: 'compose',
  text: '合成',
  width: 300,
  size: 'large',
  at: [104, -610],
});

export default screen(stage, sheet({ height: 672 }, [layout, selectNum, costLayout, confirmBtn])).with(
  'EquipCastBookUpView',
  {
    curAsset,
    nextAsset,
    numLb,
    layout: layout.node,
    selectNum,
    costLayout,
    confirmBtn,
  },
);
