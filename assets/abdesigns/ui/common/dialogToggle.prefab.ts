import { checkBox, labelOf } from '../../../kit';
import { question } from './question';

const check = checkBox('今日不再提示');
const { root, fields, bind } = question(check);
fields.closeBtn.set({ hidden: true });

export default bind(
  root.with('DialogViewToggle', { ...fields, ToggleBtn: check, toggleLabel: labelOf(check) }),
);
