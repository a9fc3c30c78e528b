import {
  assetItem,
  atBottom,
  bar,
  between,
  COMMON,
  image,
  label,
  list,
  panel,
  popup,
  states,
} from '../../../../kit';
import { ROW_HEIGHT } from '../../../../kit/measures';
import { node } from '../../../../prefab';

/* The ranking of members by their damage to the boss this week. */

const MEDALS = 'ui/common/img3';

function memberRow(own = false) {
  const medal = image(`${MEDALS}/cm_icon_ph1`, { name: 'medal', at: [-256, 0] });
  const rankLb = label({ name: 'place', style: 'sum', at: [-256, 0], size: [76, 44] });
  const place = node({ name: 'rank' }, [medal, rankLb]);
  const rankState = place.with('StateView', {
    ...states(
      {
        of: medal,
        shown: [true, true, true, false],
        image: [1, 2, 3].map((rank) => `${MEDALS}/cm_icon_ph${rank}`),
      },
      { of: rankLb, shown: [false, false, false, true] },
    ),
    _curstate: 3,
  });
  const headAsset = assetItem({ name: 'head', at: [-158, 0], scale: 0.78 });
  const nameLb = label({
    name: 'name',
    style: 'heading',
    fontSize: 25,
    align: 'left',
    at: [-94, 24],
    size: [370, 60],
  });
  const damageProg = bar('enemy', { name: 'harm', at: [92, -24], width: 370, size: 'small' });
  const nothing = label({ name: 'nothing', text: '未参与', style: 'caption', align: 'left', at: [-94, -24] });
  const root = image(`${COMMON}/${own ? 'row_on' : 'row'}`, {
    name: own ? 'own' : 'member',
    size: [608, ROW_HEIGHT],
  }).add(place, headAsset, nameLb, damageProg, nothing);
  const rowState = root.with('StateView', {
    ...states(
      { of: place, shown: [true, true, false] },
      { of: damageProg, shown: [true, true, false] },
      { of: nothing, shown: [false, false, true] },
    ),
    _curstate: 2,
  });
  return root.with('ArmyBossRankListItem', {
    rowState,
    rankState,
    rankLb,
    headAsset,
    nameLb,
    damageProg,
    damageLb: damageProg.child('num').get('Label'),
  });
}

const rows = list({ size: [640, 800], edge: 16, row: memberRow(), nothing: '这周还没有人挑战首领' });
const myRankItem = memberRow(true);

export default popup(
  panel({ title: '伤害排行', size: [672, 1060], grows: true }, [
    between(rows, 96, 170),
    atBottom(myRankItem, 40),
  ]),
).with('ArmyBossRankView', { list: rows, myRankItem });
