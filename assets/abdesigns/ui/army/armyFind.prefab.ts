import { button, dialog, field, popup } from '../../../kit';

/* Looks for a guild by its name. */

const editBox = field({ name: 'name', at: [0, 34], width: 460 });
const find = button('yellow', { name: 'find', text: '查找', width: 240, at: [0, -78] });

export default popup(dialog({ title: '查找公会', size: [560, 330], close: true }, [editBox, find])).with(
  'ArmyFindView',
  { editBox, btn: find },
);
