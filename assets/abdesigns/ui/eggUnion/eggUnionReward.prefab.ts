import {
  AS_NEEDED,
  assetItem,
  atBottom,
  atTop,
  between,
  COMMON,
  image,
  label,
  LINE,
  list,
  panel,
  popup,
  SCREENS,
  states,
  tab,
} from '../../../kit';
import { node } from '../../../prefab';

/* The rewards by place, in tabs, with the player's own place at the lower edge. */

function tier(name: string, isOwn = false) {
  const medals = [1, 2, 3].map((place) =>
    image(`${SCREENS.replace('/img', '/img3')}/cm_icon_ph${place}`, { name: `medal${place}`, at: [-246, 0] }),
  );
  const lb = label({ name: 'lb', style: 'sum', fontSize: 26, at: [-246, 0], size: [100, 40] });
  const layout = node({ name: 'layout', anchor: [0, 0.5], at: [-180, 0] }, [assetItem({ scale: 0.74 })]);
  layout.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 10, alignVertical: true });
  const row = image(`${COMMON}/${isOwn ? 'row_on' : 'row'}`, { name, size: [608, 112] }).add(
    ...medals,
    lb,
    layout,
  );
  row.with(
    'StateView',
    states(...medals.map((of, i) => ({ of, shown: [0, 1, 2, 3].map((state) => state === i) })), {
      of: lb,
      shown: [false, false, false, true],
    }),
  );
  return row;
}

const rows = list({ size: [620, 600], gap: 8, row: tier('row') });
const selfNode = tier('own', true);
const tabBtns = node({ name: 'tabs', size: [608, 66] }, [tab('', { width: 300 })]);
tabBtns.with('Layout', { type: LINE, spacingX: 8, alignHorizontal: true, alignVertical: true });

export default popup(
  panel({ title: '排名奖励', size: [672, 1000], grows: true }, [
    atTop(tabBtns, 100),
    between(rows, 180, 160),
    atBottom(selfNode, 34),
  ]),
).with('EggUnionRewardView', { rewardList: rows, selfNode: selfNode.node, tabBtns });
