import { atBottom, atTop, avatar, between, empty, image, label, list, rankRow } from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { node } from '../../../prefab';
import { tabPage, WIDTH } from './pieces';

/* The ranking of players of all guilds, by victories or by the time for which they held crystals. */

const SIZE = [WIDTH, ROW_HEIGHT] as const;
const row = node({ size: SIZE }, [
  rankRow({ name: 'rank', width: WIDTH }),
  avatar({ name: 'avatarComp', card: true, at: [-158, 4], scale: 0.78 }),
  label({ name: 'name', style: 'heading', fontSize: 26, align: 'left', at: [-98, 18], size: [180, 38] }),
  node({ name: 'name_p', at: [-98, -20] }, [
    image('ui/common/img3/jt_flag_01', { name: 'flag', at: [12, 0], scale: 0.26 }),
    label({ name: 'name', style: 'caption', fontSize: 22, align: 'left', at: [30, 0], size: [150, 30] }),
  ]),
  label({ name: 'lbl1', style: 'heading', fontSize: 24, align: 'right', at: [284, 18] }),
  label({ name: 'lbl2', style: 'caption', fontSize: 22, align: 'right', at: [284, -20] }),
]);
const three = label({ name: 'three', style: 'caption', align: 'right', at: [284, 0] });
const titles = node({ name: 'titles', size: [WIDTH, 30] }, [
  label({ text: '排名', style: 'caption', at: [-254, 0] }),
  label({ text: '玩家', style: 'caption', align: 'left', at: [-98, 0] }),
  three,
]);
const rows = list({ size: [628, 650], edge: 10, row });
const own = node({ name: 'own', size: SIZE });
const nothing = empty('还没有人上榜', { hidden: true });

export default tabPage([atTop(titles, 0), between(rows, 34, 128), atBottom(own, 8), nothing]).with(
  'TaoRecordTabContentResEntityView',
  { v_lbl_three_: three, v_list_list_: rows, v_node_item_: own, nothing },
);
