import { list, panel, popup } from '../../../../kit';
import { sortChoice } from '../choices';

/* Chooses the main attribute of the stones to sell. */

const list2 = list({ size: [616, 360], at: [0, -40], grid: true, gap: 12, row: sortChoice() });
export default popup(panel({ title: '主属性', size: [672, 540] }, [list2])).with(
  'stoneExpend/UIHeroStoneExpendMainAttrMain',
  { list2 },
);
