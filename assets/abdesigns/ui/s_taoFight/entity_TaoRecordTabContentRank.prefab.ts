import { atBottom, atTop, between, empty, image, label, list, rankRow } from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { node } from '../../../prefab';
import { tabPage, WIDTH } from './pieces';

/* The ranking of guilds by the score of their crystals. */

const SIZE = [WIDTH, ROW_HEIGHT] as const;
const row = node({ size: SIZE }, [
  rankRow({ name: 'rank', width: WIDTH }),
  node({ name: 'name_p', at: [-160, 12] }, [
    image('ui/common/img3/jt_flag_01', { name: 'flag', at: [-14, -12], scale: 0.46 }),
    label({ name: 'name', style: 'heading', fontSize: 26, align: 'left', at: [26, 4], size: [190, 38] }),
  ]),
  label({ name: 'server', style: 'caption', align: 'left', at: [-134, -22] }),
  node({ name: 'Node', at: [112, 0] }, [label({ name: 'lbl', style: 'sum', fontSize: 27 })]),
  node({ name: 'node', at: [238, 0] }, [label({ name: 'lbl', style: 'sum', fontSize: 27 })]),
]);
const titles = node({ name: 'titles', size: [WIDTH, 30] }, [
  label({ text: '排名', style: 'caption', at: [-254, 0] }),
  label({ text: '公会', style: 'caption', at: [-100, 0] }),
  label({ text: '占领次数', style: 'caption', at: [112, 0] }),
  label({ text: '战功', style: 'caption', at: [238, 0] }),
]);
const rows = list({ size: [628, 650], edge: 10, row });
const own = node({ name: 'own', size: SIZE });
const nothing = empty('还没有人上榜', { hidden: true });

export default tabPage([atTop(titles, 0), between(rows, 34, 128), atBottom(own, 8), nothing]).with(
  'TaoRecordTabContentRankEntityView',
  { v_list_list_: rows, v_node_item_: own, nothing },
);
