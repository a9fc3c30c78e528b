import { button, dialog, image, label, popup } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { node } from '../../../prefab';

const sp = node({ name: 'cell', size: [110, 110] }).with('Sprite');
const showNode = node({ name: 'organ', size: [124, 124] });
const ground = image('ui/sanxiao/img3/zhandou_daojukuang_06', { at: [-190, 62], size: [124, 124] }).add(
  sp,
  showNode,
);
const name = label({ name: 'name', style: 'heading', align: 'left', at: [-106, 104] });
const line = (key: string, y: number, options = {}) =>
  label({ name: key, align: 'left', wrap: 360, at: [-106, y], fontSize: 23, ...options });
const show1 = line('what', 82);
const show2 = line('until', 4);
const show3 = line('advice', -66, { colour: textColours.heading });
const guideBtn = button('yellow', { text: '知道了', width: 180, size: 'small', at: [0, -146], hidden: true });

export default popup(
  dialog({ title: '机关', size: [580, 360] }, [ground, name, show1, show2, show3, guideBtn]),
).with('xiaoXiao/UIToolTip', { toolName: name, show1, show2, show3, sp, showNode, guideBtn });
