import { button, dialog, field, popup } from '../../../kit';

/** The window in which developers type commands. */
const text = field({ width: 472, placeholder: '在这，输入GM指令...', at: [0, 34] });
const cancleButton = button('blue', { text: 70011, width: 216, at: [-122, -84] });
const confirmButton = button('yellow', { text: 70010, width: 216, at: [122, -84] });
const root = popup(dialog({ title: 'GM命令行', size: [560, 320] }, [text, cancleButton, confirmButton]));
root.get('EmptyCloseComp').set({ enabled: false });

export default root.with('CmdComponent', { confirmButton, cancleButton, text });
