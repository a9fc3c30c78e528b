import { atBottom, between, button, image, label, list, page, rankRow, sheet, view } from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { node } from '../../../prefab';
import { IMG } from './pieces';

/* The time between two wars: the champion of the last war, and the ranking of the guilds. */

const WIDTH = 688;
const left = -WIDTH / 2;

const figure = node({ name: 'figure', at: [0, -60] });
const name = label({ name: 'name', style: 'name', fontSize: 30, at: [0, -106] });
const flag = image('ui/common/img3/jt_flag_01', { name: 'flag', at: [-96, -146], scale: 0.34 });
const army = label({ name: 'army', style: 'entry', fontSize: 23, align: 'left', at: [-72, -146] });
const server = label({ name: 'server', style: 'entry', fontSize: 22, align: 'left', at: [86, -146] });
const body = node({ name: 'body' }, [figure, name, flag, army, server]);
const nobody = node({ name: 'nobody' }, [
  label({ text: '虚位以待', style: 'festive', fontSize: 44, at: [0, 0] }),
]);

const value = (called: string, label2: string, x: number) =>
  node({ name: called, at: [x, 0] }, [
    label({ name: 'lbl', style: 'sum', fontSize: 27, at: [0, 14] }),
    label({ text: label2, style: 'caption', fontSize: 21, at: [0, -20] }),
  ]);
const row = node({ size: [WIDTH, ROW_HEIGHT] }, [
  rankRow({ name: 'rank', width: WIDTH }),
  image('ui/common/img3/jt_flag_01', { name: 'flag', at: [left + 134, 0], scale: 0.5 }),
  label({ name: 'juntuan', style: 'heading', align: 'left', at: [left + 176, 16], size: [200, 38] }),
  label({ name: 'name', style: 'caption', align: 'left', at: [left + 176, -22] }),
  value('Sprite1', '占领次数', 120),
  value('Sprite2', '战功', 262),
]);
const rows = list({ size: [708, 380], edge: 10, row, nothing: '还没有公会上榜' });
const own = node({ name: 'own', size: [WIDTH, ROW_HEIGHT] });
const ranks = button('blue', { name: 'ranks', text: '排行榜', width: 260, at: [180, -4] });

export default page({ title: 7104106, help: 3140056, foot: [ranks] }, [
  view({ ground: `${IMG}/air`, middle: 400 }, [body, nobody]),
  sheet({ top: 600 }).add(between(rows, 22, 124), atBottom(own, 12)),
]).with('TaoTopEntityView', {
  v_node_skeleton_: figure,
  v_node_nobody_: nobody,
  v_node_body_: body,
  v_lbl_army_name_: army,
  v_lbl_server_: server,
  v_spr_flag_: flag,
  v_lbl_name_: name,
  v_node_item_: own,
  v_list_list_: rows,
  v_btn_rank_: ranks,
});
