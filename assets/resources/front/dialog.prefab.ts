import { button, dialog, label, screen } from '../../kit';

/** The message box of the launch. */
const text = label({ name: 'text', at: [0, 40], wrap: 460 });
text.node.set({ anchor: [0.5, 0.5] });

export default screen(
  dialog({ title: '提示', size: [560, 400] }, [
    text,
    button('blue', { name: 'cancel', text: '取消', width: 220, at: [-125, -120] }),
    button('yellow', { name: 'confirm', text: '确定', width: 220, at: [125, -120] }),
  ]),
);
