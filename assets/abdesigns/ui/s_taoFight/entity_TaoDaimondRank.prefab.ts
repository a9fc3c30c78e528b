import {
  atBottom,
  atTop,
  avatar,
  between,
  image,
  label,
  LINE,
  list,
  panel,
  popup,
  rankRow,
  SCREENS,
} from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { node } from '../../../prefab';
import { WIDTH } from './pieces';

/* The members of the guild, ranked by the gains from their crystals. */

const SIZE = [WIDTH, ROW_HEIGHT] as const;

const line = () =>
  node({ size: SIZE }, [
    rankRow({ name: 'rank', width: WIDTH }),
    node({ name: 'c_view_avatar_name', at: [-154, 0] }, [
      avatar({ name: 'avatarComp', card: true, at: [0, 4], scale: 0.86 }),
      image(`${SCREENS}/avatar`, { name: 'fx_di_04', at: [0, 4], scale: 0.86 }),
      label({ name: 'name', style: 'heading', align: 'left', at: [66, 0], size: [220, 40] }),
    ]),
    node({ name: 'node', at: [276, 0] }, [
      image('resources/common/img/coin', { at: [-150, 0], size: [38, 38] }),
      label({ name: 'lbl', style: 'sum', fontSize: 27, align: 'right' }),
    ]),
  ]);

const titles = node({ name: 'titles', size: [WIDTH, 30] }, [label({ name: 'Label', style: 'caption' })]);
titles.with('Layout', { type: LINE, spacingX: 190, alignHorizontal: true, alignVertical: true });
const rows = list({ size: [628, 700], edge: 10, row: line() });
const own = node({ name: 'own', size: SIZE });
const template = line();
template.set({ name: 'tmp', hidden: true });

export default popup(
  panel({ title: '成员贡献', size: [672, 1060], grows: true }, [
    atTop(titles, 104),
    between(rows, 140, 172),
    atBottom(own, 34),
    template,
  ]),
).with('TaoDaimondRankEntityView', {
  v_node_titles_: titles,
  v_node_item_: own,
  v_list_list_: rows,
  v_node_tmp_: template,
});
