import { button, dialog, label, popup, sideBySide } from '../../../kit';
import { heightOf, rewardGrid } from '../reward/rewardGrid';

const content = rewardGrid([620, heightOf(1)], { name: 'back', at: [0, 64], centred: true });
const costsNode = sideBySide({ name: 'costs', at: [0, -78] }, []);
const resetBt = button('danger', { name: 'confirm', text: 200339, width: 260, at: [0, -170] });

export default popup(
  dialog({ title: 200339, size: [660, 480], close: true }, [
    label({ text: '等级回到最初，洗练属性重新随机，并退还花费', at: [0, 176] }),
    content,
    costsNode,
    resetBt,
  ]),
).with('WpResetUI', { resetBt, costsNode, content });
