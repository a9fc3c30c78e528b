import { dialog, label, list, popup } from '../../../kit';
import { choice } from '../tysys/sysstone/pieces';

/* Sets up to how many stars the automatic choice consumes stones. */

const attrName = label({ name: 'Label', style: 'heading', fontSize: 25, size: [300, 40] });
const { root, btn1, stateView } = choice(360, attrName);
root.with('stone/UIHeroStoneUpLvSortItem', { attrName, btn1, stateView });
const list2 = list({ size: [400, 380], at: [0, -16], gap: 14, edge: 6, row: root });

export default popup(dialog({ title: '放入范围', size: [460, 500], close: true }, [list2])).with(
  'stone/UIHeroStoneUpLvSortMain',
  { list2 },
);
