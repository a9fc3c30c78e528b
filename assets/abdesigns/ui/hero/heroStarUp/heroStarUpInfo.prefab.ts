import { AS_NEEDED, assetItem, button, COLUMN, dialog, label, popup } from '../../../../kit';
import { node } from '../../../../prefab';
import { changeRow, column, fromTo, heroCard, line } from '../growth';

/* The question before a hero gets a star: the gains, and the heroes that are consumed. */

const [curNode, beforeNode] = [heroCard({ name: 'now' }), heroCard({ name: 'then' })];
const propNode = column(changeRow({ width: 480 }), { name: 'properties' });
const costLayout = line(assetItem(), { name: 'costs', height: 116, gap: 16 });
const confirmBtn = button('yellow', { name: 'confirm', text: 200019, width: 260 });

const window = dialog({ title: 200019, size: [600, 760], close: true }, [
  fromTo(curNode, beforeNode),
  propNode,
  node({ name: 'caption', size: [480, 34] }, [
    label({ text: '将会消耗，升级花费和装备会返还', style: 'caption' }),
  ]),
  costLayout,
  confirmBtn,
]);
window.with('LayoutEx', {
  type: COLUMN,
  resizeMode: AS_NEEDED,
  alignHorizontal: true,
  paddingTop: 56,
  paddingBottom: 36,
  spacingY: 14,
});

export default popup(window).with('HeroStarUpInfoView', {
  curNode,
  beforeNode,
  propNode,
  costLayout,
  confirmBtn,
});
