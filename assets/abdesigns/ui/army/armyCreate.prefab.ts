import { button, costLine, dialog, label, popup } from '../../../kit';
import { guildSettings } from './pieces';

/* Creates a guild. */

const settingLayout = guildSettings({ at: [0, 40] });
const costItem = costLine({ name: 'cost', at: [-150, -250], width: 200 });
const lost = label({ text: '解散时不退还', style: 'caption', at: [-150, -204] });
const create = button('yellow', { name: 'create', text: '创建公会', width: 280, at: [116, -250] });

export default popup(
  dialog({ title: '创建公会', size: [640, 670], close: true }, [settingLayout, costItem, lost, create]),
).with('ArmyCreateView', { settingLayout, costItem, btn: create });
