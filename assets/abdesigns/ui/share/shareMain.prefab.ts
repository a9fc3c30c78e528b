import { label, list, panel, popup, tabs, tabsOf } from '../../../kit';

const kinds = tabs(['分享', '邀请好友', '好友助力'], {
  at: [0, 249],
  reds: ['share', 'invite', 'sharePass'],
});
const lbTitle = label({ text: '新玩家从你分享的链接进入游戏，就算你邀请的', style: 'body', at: [0, 181] });
const rows = list({ size: [608, 490], at: [0, -94], row: 'ui/task/task_item_day' });

export default popup(panel({ title: 7104078, size: [672, 770] }, [kinds, lbTitle, rows])).with('ShareUI', {
  btnScale: tabsOf(kinds),
  btnTab: kinds.get('Button/UIBtnTab'),
  list: rows,
  lbTitle,
});
