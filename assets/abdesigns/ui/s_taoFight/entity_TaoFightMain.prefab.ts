import {
  bar,
  button,
  chips,
  COLUMN,
  COMMON,
  countDown,
  entry,
  image,
  label,
  labelOf,
  page,
  redDot,
  sheet,
  states,
} from '../../../kit';
import { isleSpots } from '../../../kit/scenery';
import { node } from '../../../prefab';
import { IMG } from './pieces';

/*
 * The territory war for the islands in the sky: the map, and the player's three teams.
 */

const STAMINA = 59;

const map = node(
  { name: 'territories' },
  isleSpots.map(([x, y], i) =>
    node({ name: `place${i + 1}`, at: [x - 360, 640 - y], scale: i === 0 ? 1.1 : 0.9 }),
  ),
);

// a team, free or with the crystal that it holds
const home = label({ name: 'node0', text: '空闲队伍，可占领水晶', align: 'left', at: [-262, 0] });
const away = node({ name: 'node1' }, [
  label({ name: 'lbl_name', style: 'heading', fontSize: 26, align: 'left', at: [-262, 0], size: [230, 40] }),
  image(`${IMG}/guarded`, { name: 'Sprite', at: [2, 0], size: [44, 44] }),
  label({ text: '士气', style: 'caption', at: [56, 0] }),
  bar('health', { name: 'progress', at: [208, 0], width: 250, size: 'small' }),
  label({ name: 'lbl_progress', style: 'bar', fontSize: 22, at: [208, 0] }),
]);
const state = node({ name: 'state_' }).with(
  'StateView',
  states({ of: home, shown: [true, false] }, { of: away, shown: [false, true] }),
);
const team = image(`${COMMON}/row`, { name: 'team', size: [688, 74] }).add(
  image('ui/common/img/pill', { at: [-306, 0], size: [56, 40] }),
  label({ name: 'lbl_num', style: 'pill', fontSize: 26, at: [-306, 0] }),
  home,
  away,
  state,
);
const teams = node({ name: 'teams', at: [0, -206], size: [688, 246] }, [team]);
teams.with('Layout', { type: COLUMN, spacingY: 8 });

// the place where the guild gathers
const settings = label({
  name: 'place',
  style: 'heading',
  fontSize: 24,
  align: 'left',
  at: [-250, 0],
  size: [190, 34],
});
const choose = button('blue', { name: 'choose', text: '设置', width: 110, size: 'small', at: [8, 0] });
const set = node({ name: 'set', hidden: true }, [settings, choose]);
const where = label({
  name: 'army',
  style: 'heading',
  fontSize: 24,
  align: 'left',
  at: [-250, 0],
  size: [190, 34],
});
const go = button('blue', { name: 'go', text: '前往', width: 110, size: 'small', at: [8, 0] });
const goThere = node({ name: 'goto', hidden: true }, [where, go]);
const nowhere = node({ name: 'noset' }, [
  label({ text: '等会长选定领地', align: 'left', fontSize: 24, at: [-250, 0] }),
]);

const timed = (tone: 'blue' | 'green', name: string, text: string, x: number) => {
  const face = button(tone, { name, text, width: 134, size: 'small', at: [x, 0] });
  const time = countDown({ name: 'time', hidden: true, style: 'amount', fontSize: 22, at: [0, -8] });
  // tells what the time is for
  time.node.add(label({ name: 'what', text, style: 'amount', fontSize: 20, at: [0, 24] }));
  return { face: face.add(time), time };
};
const defence = timed('blue', 'defence', '守护', 140);
const collect = timed('green', 'collect', '收取', 280);
const gathering = node({ name: 'gathering', at: [0, -42], size: [688, 60] }, [
  label({ text: '集结', style: 'caption', align: 'left', at: [-338, 0] }),
  set,
  goThere,
  nowhere,
  defence.face,
  collect.face,
]);

const way = (picture: string, name: string, text: string, x: number, redName?: string) => {
  const one = entry(`${IMG}/${picture}`, text, { name, at: [x, 4] });
  return redName ? one.add(redDot({ at: [28, 28] }).with('RedNodeComp', { redName })) : one;
};
const tasks = way('tasks', 'tasks', '任务', -180, 'tao_task');
const records = way('records', 'records', '战报', -68, 'tao_Log_enter');
const ranks = way('ranks', 'ranks', '排行', 44);
const gifts = way('gifts', 'gifts', '奖励', 156);
const members = way('members', 'members', '成员', 268);

const parentNode = chips();
const root = page(
  {
    title: 7104106,
    help: 3140056,
    purse: parentNode,
    ground: `${IMG}/heights`,
    foot: [tasks, records, ranks, gifts, members],
  },
  [map, sheet({ height: 340 }, [gathering, teams])],
);
root.with('ResourceBarsComp', { parentNode, compList: [{ proId: STAMINA, isShowAddBtn: true }] });
export default root.with('TaoFightMainEntityView', {
  v_node_territory_: map,
  v_node_attackList_: teams,
  v_lbl_army_: where,
  v_node_goto_: goThere,
  v_btn_goto_: go,
  v_node_set_: set,
  v_btn_set_: choose,
  v_lbl_army_settings_: settings,
  v_node_noset_: nowhere,
  v_btn_defene_: defence.face,
  v_lbl_defene_: labelOf(defence.face),
  v_cdc_defene_: defence.time,
  v_btn_collect_: collect.face,
  v_lbl_collect_: labelOf(collect.face),
  v_cdc_collect_: collect.time,
  v_btn_task_: tasks,
  v_btn_record_: records,
  v_btn_rank_: ranks,
  v_btn_reward_: gifts,
  v_btn_army_: members,
  v_btn_quit_: root.child('foot/close').get('Button'),
});
