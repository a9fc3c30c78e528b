import { label, list, panel, popup, tabs, tabsOf } from '../../../kit';

const kinds = tabs(['分享', '邀请好友', '好友助力'], {
  at: [0, 264],
  reds: ['share', 'invite', 'sharePass'],
});
const lbTitle = label({
  text: '点“去分享”就算分享一次，每份奖励只能领一次\n新玩家从你的链接进入游戏，才算你邀请的',
  style: 'body',
  at: [0, 180],
});
const rows = list({ size: [608, 470], at: [0, -104], row: 'ui/task/task_item_day' });

export default popup(panel({ title: 7104078, size: [672, 800] }, [kinds, lbTitle, rows])).with('ShareUI', {
  btnScale: tabsOf(kinds),
  btnTab: kinds.get('Button/UIBtnTab'),
  list: rows,
  lbTitle,
});
