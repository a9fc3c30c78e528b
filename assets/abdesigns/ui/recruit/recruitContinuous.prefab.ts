import { button, dialog, field, label, popup, slot } from '../../../kit';

const icon = slot({ name: 'icon', at: [-60, 150], size: [56, 56] });
const labelCost = label({ name: 'cost', style: 'sum', align: 'left', at: [-20, 150] });
const labelNum = label({ name: 'num', style: 'sum', align: 'left', at: [-20, 84] });
/** What the two numbers of a line are. */
const about = (text: string, x: number, y: number) =>
  label({ text, style: 'caption', align: 'right', at: [x, y] });
const editBox = field({ name: 'count', width: 120, maxLength: 3, at: [0, 10] });
const step = (name: string, text: string, width: number, x: number) =>
  button('blue', { name, text, width, size: 'small', at: [x, 10] });
const [btnMin, btnSub] = [step('min', '最小', 96, -212), step('sub', '-', 72, -114)];
const [btnAdd, btnMax] = [step('add', '+', 72, 114), step('max', '最大', 96, 212)];
const btnStart = button('yellow', { name: 'start', text: '开始召唤', width: 280, at: [0, -110] });
const words = label({ text: '每轮召唤10名英雄', style: 'caption', at: [0, -46] });

export default popup(
  dialog({ title: '连续召唤', help: 3140028, size: [580, 460], close: true }, [
    about('剩余/花费', -100, 150),
    icon,
    labelCost,
    about('最多/已选轮数', -32, 84),
    labelNum,
    btnMin,
    btnSub,
    editBox,
    btnAdd,
    btnMax,
    words,
    btnStart,
  ]),
).with('UIRecruitContinuousDialog', {
  icon,
  labelNum,
  labelCost,
  editBox,
  btnMax,
  btnMin,
  btnAdd,
  btnSub,
  btnStart,
});
