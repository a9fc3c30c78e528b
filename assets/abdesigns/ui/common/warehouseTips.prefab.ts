import { button, dialog, label, popup } from '../../../kit';

const btn1 = button('blue', { text: '分解英雄', width: 210, at: [-118, -96] });
const btn2 = button('yellow', { text: '增加位置', width: 210, at: [118, -96] });
const words = label({
  text: '英雄的位置已经满了。\n可以分解用不上的英雄，或者增加位置。',
  wrap: 480,
  at: [0, 84],
});

export default popup(dialog({ title: '英雄已满', size: [560, 380], close: true }, [words, btn1, btn2])).with(
  'UIWarehouseTips',
  { btn1, btn2 },
);
