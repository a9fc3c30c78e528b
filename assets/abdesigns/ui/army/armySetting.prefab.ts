import { button, countDown, label, panel, popup, sideBySide, states } from '../../../kit';
import { guildSettings } from './pieces';

/* The settings of the guild, with the buttons to leave or to disband it. */

const settingLayout = guildSettings({ at: [0, 60] });
const exit = button('danger', { name: 'quit', text: '退出公会', width: 280, at: [0, -304] });
const end = (name: string, text: number) => button('danger', { name, text, width: 280, at: [0, -304] });
const [dissolve, keep] = [end('dissolve', 3100025), end('keep', 3100072)];
const time = countDown({ name: 'time', fontSize: 25 });
const countdown = sideBySide({ name: 'countdown', at: [0, -236], gap: 10 }, [
  label({ text: '距离解散', style: 'caption' }),
  time,
]);

const root = popup(
  panel({ title: '公会设置', size: [672, 840] }, [settingLayout, exit, dissolve, keep, countdown]),
);
const postState = root.with(
  'StateView',
  states(
    { of: exit, shown: [true, false, false] },
    { of: dissolve, shown: [false, true, false] },
    { of: keep, shown: [false, false, true] },
    { of: countdown, shown: [false, false, true] },
  ),
);

export default root.with('ArmySettingView', {
  postState,
  settingLayout,
  dissolveTimeLb: time.get('Label'),
  btnExit: exit,
  btnsDissolve: [dissolve, keep],
});
