import { button, closeButton, dialog, field, label, screen, veil } from '../../../kit';
import { node } from '../../../prefab';

/** Asks for the player's identity. */
const size = [600, 480] as const;
const ground = dialog({ title: '实名认证', size, close: closeButton({ name: 'btnClose' }) });
ground.node.set({ name: 'dialog' });

export default screen(
  veil(),
  node({ name: 'UI', size }, [
    ground,
    label({ name: 'bl_tip', text: '根据相关法律要求，请填写本人真实信息', at: [0, 150], size: [530, 40] }),
    label({ text: '身份证号', style: 'heading', at: [-200, 76] }),
    field({ name: 'input_id', placeholder: '请输入身份证', width: 370, maxLength: 18, at: [70, 76] }),
    label({ text: '本人姓名', style: 'heading', at: [-200, -20] }),
    field({ name: 'input_name', placeholder: '请输入姓名', width: 370, maxLength: 30, at: [70, -20] }),
    button('yellow', { name: 'bt_check', text: '确定', width: 240, at: [0, -152] }),
  ]),
);
