import {
  atBottom,
  atTop,
  avatar,
  between,
  image,
  label,
  list,
  panel,
  popup,
  rankRow,
  SCREENS,
} from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { node } from '../../../prefab';

/* The players who were honoured most often, with the player's own place below. */

const SIZE = [608, ROW_HEIGHT] as const;

const who = node({ name: 'c_view_avatar_name', at: [-154, 0] }, [
  avatar({ name: 'avatarComp', card: true, at: [0, 4], scale: 0.86 }),
  image(`${SCREENS}/avatar`, { name: 'fx_di_04', at: [0, 4], scale: 0.86 }),
  label({ name: 'name', style: 'heading', align: 'left', at: [66, 0], size: [250, 40] }),
]);
const row = node({ size: SIZE }, [
  rankRow({ name: 'rank', width: SIZE[0] }),
  who,
  label({ name: 'lbl2', style: 'sum', fontSize: 30, align: 'right', at: [276, 0] }),
]);

const titles = node({ name: 'titles', size: [608, 30] }, [
  label({ text: '排名', style: 'caption', at: [-256, 0] }),
  label({ text: '玩家', style: 'caption', align: 'left', at: [-104, 0] }),
  label({ text: '当选次数', style: 'caption', align: 'right', at: [276, 0] }),
]);
const rows = list({ size: [628, 700], edge: 10, row });
const own = node({ name: 'own', size: SIZE });

export default popup(
  panel({ title: '名人榜', size: [672, 1060], grows: true }, [
    atTop(titles, 118),
    between(rows, 140, 172),
    atBottom(own, 34),
  ]),
).with('CelebrityRankEntityView', { v_list_list_: rows, v_node_item_: own });
